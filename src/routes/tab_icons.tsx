import type { ReactNode } from 'react';

interface TabIconProps {
  isSelected: boolean;
}

/** Outlined while unselected, filled while selected. */
function TabIcon({ isSelected, children }: TabIconProps & { children: ReactNode }) {
  return (
    <svg
      width="24"
      height="24"
      viewBox="0 0 24 24"
      aria-hidden="true"
      fill={isSelected ? 'currentColor' : 'none'}
      stroke="currentColor"
      strokeWidth="1.7"
      strokeLinecap="round"
      strokeLinejoin="round"
    >
      {children}
    </svg>
  );
}
/** A line drawn over the filled shape. */
const detail = (isSelected: boolean) => (isSelected ? '#fff' : 'currentColor');

export const HomeTabIcon = ({ isSelected }: TabIconProps) => (
  <TabIcon isSelected={isSelected}>
    <path d="M3.5 11 12 3.8 20.5 11v7.7a1.6 1.6 0 0 1-1.6 1.6H5.1a1.6 1.6 0 0 1-1.6-1.6z" />
    <path d="M9 15.5c1.8 1.5 4.2 1.5 6 0" fill="none" stroke={detail(isSelected)} />
  </TabIcon>
);
export const DestinationTabIcon = ({ isSelected }: TabIconProps) => (
  <TabIcon isSelected={isSelected}>
    <circle cx="12" cy="12" r="8.7" />
    <path d="m15.6 8.4-2 5.2-5.2 2 2-5.2z" fill="none" stroke={detail(isSelected)} />
  </TabIcon>
);
export const RoutebookTabIcon = ({ isSelected }: TabIconProps) => (
  <TabIcon isSelected={isSelected}>
    <path d="M5 4.9A1.6 1.6 0 0 1 6.6 3.3h10.8A1.6 1.6 0 0 1 19 4.9v15.8l-7-3.4-7 3.4z" />
    <path d="M9 8.2h6M9 11.8h6" fill="none" stroke={detail(isSelected)} />
  </TabIcon>
);
export const ProfileTabIcon = ({ isSelected }: TabIconProps) => (
  <TabIcon isSelected={isSelected}>
    <circle cx="12" cy="8" r="4.3" />
    <path d="M3.8 20.3c.7-4.2 4-6.3 8.2-6.3s7.5 2.1 8.2 6.3z" />
  </TabIcon>
);
