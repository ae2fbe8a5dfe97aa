import { type ComponentType, useState, useSyncExternalStore } from 'react';
import { destinationApiProvider } from '../features/destination/data/destination_api';
import { destinationProvider } from '../features/destination/data/destination_notifier';
import { DestinationStorage } from '../features/destination/data/destination_storage';
import { refreshHome } from '../features/home/data/home_sections';
import HomePage from '../features/home/pages/home_page';
import { nav, type Path } from '../navigation/navigator';
import { TabContext } from '../navigation/page_hooks';
import { RouteErrorBoundary } from '../navigation/route_error';
import { useValue } from '../utils/notifier';
import { attempt } from '../utils/promises';
import { loadedPage } from './loaded_page';
import { DestinationTabIcon, HomeTabIcon, ProfileTabIcon, RoutebookTabIcon } from './tab_icons';
import styles from './tab_scaffold.module.css';
import { useUpdatePrompt } from './update_prompt';

interface Tab {
  path: Path;
  label: string;
  Icon: ComponentType<{ isSelected: boolean }>;
  Page: ComponentType;
  /** Called when the user comes back to the tab. It shows no loading view. */
  refresh?: () => void;
}

const DestinationPage = loadedPage(() => import('../features/destination/pages/destination_page'));
const RoutebookPage = loadedPage(() => import('../features/my_trips/pages/routebook_page'));
const ProfilePage = loadedPage(() => import('../features/profile/pages/profile_page'));

const refreshProfile = () =>
  attempt('The profile was not refreshed', async () => {
    const { profileProvider } = await import('../features/profile/data/profile');
    await profileProvider().refresh();
  });

const refreshMyTrips = () =>
  attempt('The trips were not refreshed', async () => {
    const { refreshMyTripsTab } = await import('../features/my_trips/data/my_trips_tab');
    await refreshMyTripsTab();
  });

const tabs: Tab[] = [
  { path: '/home', label: '主页', Icon: HomeTabIcon, Page: HomePage, refresh: refreshHome },
  {
    path: '/destination',
    label: '目的地',
    Icon: DestinationTabIcon,
    Page: DestinationPage,
    refresh: () => destinationProvider().refreshCurrent(),
  },
  {
    path: '/routebook',
    label: '我的路书',
    Icon: RoutebookTabIcon,
    Page: RoutebookPage,
    refresh: refreshMyTrips,
  },
  { path: '/profile', label: '个人中心', Icon: ProfileTabIcon, Page: ProfilePage, refresh: refreshProfile },
];

/** The frame of the four main tabs. A tab's page is made when it is first shown, and then stays as it was left. */
export function TabScaffold() {
  useUpdatePrompt();
  const current = useSyncExternalStore(nav.subscribe, nav.getTab);
  // Shows the last name until the destination is loaded, which happens when its tab opens.
  const [lastName] = useState(() => destinationApiProvider().cachedName(DestinationStorage.getSelectedDest()));
  const destinationName = useValue(destinationProvider(), ({ countryUid, dest }) =>
    countryUid ? dest.cnName : lastName,
  );
  const [visited, setVisited] = useState<readonly string[]>([current]);
  if (!visited.includes(current)) setVisited([...visited, current]);

  const select = (tab: Tab) => {
    if (tab.path === current) return;
    nav.go(tab.path);
    requestAnimationFrame(() => {
      if (nav.tab === tab.path) tab.refresh?.();
    });
  };

  return (
    <div className={styles.scaffold}>
      <div className={styles.pages}>
        {tabs
          .filter(tab => visited.includes(tab.path))
          .map(({ path, Page }) => (
            <div key={path} className={styles.page} hidden={path !== current} inert={path !== current}>
              <TabContext value={path}>
                <RouteErrorBoundary>
                  <Page />
                </RouteErrorBoundary>
              </TabContext>
            </div>
          ))}
      </div>
      <div className={styles.bar} role="tablist" data-text-scale="fixed">
        {tabs.map(tab => (
          <button
            key={tab.path}
            type="button"
            role="tab"
            aria-selected={tab.path === current}
            className={styles.tab}
            onClick={() => select(tab)}
          >
            <tab.Icon isSelected={tab.path === current} />
            <span>{(tab.path === '/destination' && destinationName) || tab.label}</span>
          </button>
        ))}
      </div>
    </div>
  );
}
