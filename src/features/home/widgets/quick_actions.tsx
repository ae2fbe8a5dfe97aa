import type { ReactNode } from 'react';
import { settings } from '../../../config/settings';
import { nav } from '../../../navigation/navigator';
import { Skeleton } from '../../../widgets/skeleton';
import { weChatCustomerServiceProvider } from '../../customer_service/widgets/wechat_customer_service';
import { GuideIcon, LicenceIcon, PlannerIcon, QuestionsIcon, ToursIcon } from './quick_action_icons';
import styles from './quick_actions.module.css';

interface QuickAction {
  label: string;
  icon: ReactNode;
  badge?: string;
  open: () => void;
}

const actions: QuickAction[] = [
  {
    label: '定制路书',
    icon: <PlannerIcon />,
    open: () => weChatCustomerServiceProvider().openCustomerServiceChat({ initialIntention: '咨询定制路书' }),
  },
  { label: '自驾小团', icon: <ToursIcon />, open: () => nav.push('/package-tour-list') },
  { label: '驾照认证件', icon: <LicenceIcon />, badge: '免费', open: openDrivingLicencePage },
  { label: '使用指南', icon: <GuideIcon />, open: () => nav.push('/guide') },
  { label: '常见问题', icon: <QuestionsIcon />, open: () => nav.push('/customer-service') },
];

export const QuickActions = () => (
  <div className={styles.actions} data-text-scale="fixed">
    {actions.map(({ label, icon, badge, open }) => (
      <button key={label} type="button" className={styles.action} onClick={open}>
        <span className={styles.icon}>
          {icon}
          {badge && <span className={styles.badge}>{badge}</span>}
        </span>
        {label}
      </button>
    ))}
  </div>
);

export const QuickActionsSkeleton = () => (
  <div className={styles.actions}>
    {actions.map(({ label }) => (
      <div key={label} className={styles.action}>
        <Skeleton width="0.84rem" height="0.84rem" radius="50%" />
        <Skeleton width="0.64rem" height="0.2rem" />
      </div>
    ))}
  </div>
);

function openDrivingLicencePage() {
  const url = settings.drivingLicencePage;
  const shareConfig = { title: '国际驾照认证件', description: '限时免费办理', webPageUrl: url, miniProgramPath: '' };
  nav.push('/poi/website', { url, title: '驾照认证件', shareConfig });
}
