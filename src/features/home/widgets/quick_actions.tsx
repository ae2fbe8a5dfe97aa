import { settings } from '../../../config/settings';
import { nav } from '../../../navigation/navigator';
import { GuideIcon, LicenceIcon, PlannerIcon, QuestionsIcon, ToursIcon } from '../../../widgets/service_icons';
import { type Service, ServiceRow, ServiceRowSkeleton } from '../../../widgets/service_row';
import { askAdvisor } from '../../customer_service/widgets/ask_advisor';

const actions: Service[] = [
  {
    label: '定制路书',
    icon: <PlannerIcon />,
    open: () => askAdvisor('咨询定制路书'),
  },
  { label: '自驾小团', icon: <ToursIcon />, open: () => nav.push('/package-tour-list') },
  { label: '驾照认证件', icon: <LicenceIcon />, badge: '免费', open: openDrivingLicencePage },
  { label: '使用指南', icon: <GuideIcon />, open: () => nav.push('/guide') },
  { label: '常见问题', icon: <QuestionsIcon />, open: () => nav.push('/customer-service') },
];

export const QuickActions = () => <ServiceRow services={actions} />;
export const QuickActionsSkeleton = () => <ServiceRowSkeleton count={actions.length} />;

function openDrivingLicencePage() {
  const url = settings.drivingLicencePage;
  const shareConfig = { title: '国际驾照认证件', description: '限时免费办理', webPageUrl: url, miniProgramPath: '' };
  nav.push('/poi/website', { url, title: '驾照认证件', shareConfig });
}
