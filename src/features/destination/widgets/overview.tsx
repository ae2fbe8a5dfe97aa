import { ArrowLeftRight } from 'lucide-react';
import { nav } from '../../../navigation/navigator';
import { useValue } from '../../../utils/notifier';
import { thumbnailUrl } from '../../../utils/thumbnail_url';
import { toast } from '../../../utils/toast';
import { AppCachedNetworkImage } from '../../../widgets/cached_image';
import { DestinationChatFeed } from '../../../widgets/destination_chat_feed';
import { ExplainIcon, PlannerIcon, RentalIcon, ToursIcon } from '../../../widgets/service_icons';
import { type Service, ServiceRow, ServiceRowSkeleton } from '../../../widgets/service_row';
import { Skeleton } from '../../../widgets/skeleton';
import { askAdvisor } from '../../customer_service/widgets/ask_advisor';
import { carRentalProvider } from '../data/car_rental';
import type { DestinationDetail } from '../data/destination_models';
import { destinationProvider } from '../data/destination_notifier';
import styles from './overview.module.css';

/** The destination's cover with its live chat, and below it buttons for the operator's services. */
export function Overview() {
  const { dest, countryUid, clientCount, messages } = useValue(destinationProvider(), state => ({
    dest: state.dest,
    countryUid: state.countryUid,
    clientCount: state.chatGroupClientCount,
    messages: state.chatGroupFeedList,
  }));
  const { cnName, enName, coverImage = '' } = dest;
  const cover = thumbnailUrl(coverImage, 700);
  const joinChat = () =>
    nav.push('/destination/chat-group', { destUid: countryUid, destName: cnName, destCover: coverImage });
  return (
    <section className={styles.overview}>
      <div className={styles.card}>
        {cover && <AppCachedNetworkImage imageUrl={cover} className={styles.cover} />}
        <header className={styles.names} data-text-scale="damped">
          <h1>{cnName}</h1>
          <button type="button" onClick={() => nav.push('/destination/select')}>
            <span>
              切换
              <ArrowLeftRight size={12} />
            </span>
          </button>
          <p>{enName}</p>
        </header>
        <DestinationChatFeed clientCount={clientCount} messages={messages} onTap={joinChat} />
      </div>
      <ServiceRow services={servicesOf(countryUid, dest)} className={styles.services} />
    </section>
  );
}

function servicesOf(countryUid: string, dest: DestinationDetail): Service[] {
  const rentCar = async () => {
    if (!countryUid) return toast.text('暂无目的地信息');
    const { top, tab } = nav;
    const url = await carRentalProvider().pageFor(countryUid);
    if (nav.top === top && nav.tab === tab) nav.push('/poi/website', { url, title: '自驾租车' });
  };
  const listen = () => {
    if (countryUid) nav.push('/destination/explain', { countryUid });
    else toast.text('暂无目的地信息');
  };
  const askForPlan = () => {
    const name = dest.cnName.trim() || dest.enName.trim();
    askAdvisor(`咨询定制${name}路书`);
  };
  return [
    { label: '定制路书', icon: <PlannerIcon />, open: askForPlan },
    { label: '自驾小团', icon: <ToursIcon />, open: () => nav.push('/package-tour-list') },
    { label: '语音讲解', icon: <ExplainIcon />, open: listen },
    { label: '自驾租车', icon: <RentalIcon />, open: rentCar },
  ];
}

export const OverviewSkeleton = () => (
  <div className={styles.overview}>
    <Skeleton height="4.44rem" radius="var(--radius-l)" />
    <ServiceRowSkeleton count={4} />
  </div>
);
