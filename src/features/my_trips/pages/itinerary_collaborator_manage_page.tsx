/*
 * Shows who can edit one trip and lets the user remove them. The uid from the route is first
 * looked up in the user's own trip list, because the page needs the whole trip for its summary.
 * The people come from a separate notifier for that trip. It is refreshed when the page comes on
 * top, when the list is pulled down and after a removal. Each row runs its own removal, with its
 * own busy state.
 */
import { nav } from '../../../navigation/navigator';
import { useEntry, useWhenOnTop } from '../../../navigation/page_hooks';
import { RouteErrorPage } from '../../../navigation/route_error';
import type { TripUidArgs } from '../../../navigation/route_types';
import { useValue } from '../../../utils/notifier';
import { toast } from '../../../utils/toast';
import { useBusy } from '../../../utils/use_busy';
import { Avatar } from '../../../widgets/avatar';
import { Button } from '../../../widgets/button';
import { showConfirm } from '../../../widgets/dialog';
import { ListRow } from '../../../widgets/list_row';
import { OfflineNoCacheView } from '../../../widgets/network_state';
import { PageNav } from '../../../widgets/page_nav';
import { ScrollArea } from '../../../widgets/scroll_area';
import { LoadingView } from '../../../widgets/state_view';
import { whileLoggedIn } from '../../auth/widgets/log_in_first';
import { WithLogin } from '../../auth/widgets/with_login';
import type { ItineraryCollaborator } from '../data/collaborator_models';
import { myTripListProvider } from '../data/my_trip_list';
import { type MyTripItem, timeLabel, uidOf } from '../data/my_trip_models';
import { tripCollaboratorsProvider } from '../data/trip_collaborators';
import shared from '../widgets/collaboration.module.css';
import { TripCover } from '../widgets/trip_cover';
import styles from './itinerary_collaborator_manage_page.module.css';

/** The people who can edit one of the user's trips. */
export default function ItineraryCollaboratorManagePage({ tripUid }: TripUidArgs) {
  // An empty uid is turned down before the login, as no trip could be found for it.
  return tripUid ? (
    <>
      <PageNav title="添加协作者" />
      <div className={shared.page}>
        <WithLogin>
          <FoundTrip tripUid={tripUid} />
        </WithLogin>
      </div>
    </>
  ) : (
    <RouteErrorPage text="协作者页面参数错误" />
  );
}

/** Finds the trip in the list of the user's trips. */
function FoundTrip({ tripUid }: TripUidArgs) {
  const list = myTripListProvider();
  const { status, value: trips, isNetworkPoor, error } = useValue(list);
  // Entries of another `tripType` are passed over even if their uid is the same.
  const trip = trips?.find(each => each.tripType === 'itinerary' && uidOf(each) === tripUid);
  // The order of these checks matters: a trip that is already in the list is shown even while the
  // list is reloading or the network is poor. Loading and network trouble count only as long as
  // the trip is not found.
  if (trip) return <TripWithCollaborators trip={trip} />;
  if (status === 'loading') return <LoadingView />;
  if (isNetworkPoor) return <OfflineNoCacheView error={error} onRefresh={() => list.refresh()} />;
  // The list has loaded without trouble and lacks the trip, so the uid itself is taken to be
  // wrong.
  return <RouteErrorPage text="协作者页面参数错误" />;
}

function TripWithCollaborators({ trip }: { trip: MyTripItem }) {
  const entry = useEntry();
  // Without a value the list of people is empty, so after a failed first load the trip's summary
  // still appears, with nobody below it.
  const { status, value: people = [] } = useValue(tripCollaboratorsProvider(uidOf(trip)));

  const refresh = async () => {
    // `onRemoved` can call this after the user has moved on to another page, and then nothing is
    // fetched.
    if (!nav.isOnTop(entry)) return;
    const collaborators = tripCollaboratorsProvider(uidOf(trip)); // after another login this is another notifier
    await collaborators.refresh();
    // The page is checked again, since the user may have left during the request and the message
    // would then appear over another page.
    if (collaborators.state.isNetworkPoor && nav.isOnTop(entry)) toast.text('协作者加载失败，请稍候重试');
  };
  useWhenOnTop(refresh);

  if (status === 'loading') return <LoadingView />;
  return (
    <ScrollArea className={shared.list} onRefresh={refresh}>
      <TripSummary trip={trip} />
      <section className={shared.card}>
        <h2 className={shared.heading}>路书协作者</h2>
        <p className={shared.smallPrint}>对方拥有路书编辑权限，你们可以共同编辑此路书</p>
        <ul>
          {people.map((person, i) => (
            <Person key={person.clientId || i} person={person} tripUid={uidOf(trip)} onRemoved={refresh} />
          ))}
        </ul>
      </section>
    </ScrollArea>
  );
}

/**
 * The cover gets a copy of the trip with `isCollaborativeTrip` turned off. The trip in the shared
 * list must not be changed for this.
 */
const TripSummary = ({ trip }: { trip: MyTripItem }) => (
  <section className={`${shared.card} ${styles.trip}`}>
    <TripCover trip={{ ...trip, isCollaborativeTrip: false }} />
    <div>
      <h2 className={shared.heading} data-lines="2">
        {trip.name}
      </h2>
      <p className={styles.time}>{timeLabel(trip)}</p>
    </div>
  </section>
);

interface PersonProps {
  person: ItineraryCollaborator;
  tripUid: string;
  onRemoved: () => void;
}

function Person({ person, tripUid, onRemoved }: PersonProps) {
  const { clientId, avatarUrl, nickName, phone } = person;
  // Each row has its own flag, so removing one person leaves the other rows' buttons usable.
  const [isLeaving, whileLeaving] = useBusy();
  const remove = async () => {
    // The server is told whom to remove by `clientId` alone, so without one there is nothing to
    // send.
    if (!clientId) return toast.text('协作者信息缺失');
    if (!(await showConfirm({ title: '删除', message: `确定要将${nickName}移出协作者吗？`, hasButtons: true }))) return;
    // The notifier is looked up inside the callback, so that it is the right one after a login on
    // the way. The button is busy only during the removal itself, not while the question or the
    // login is open.
    const isRemoved = await whileLoggedIn(() => whileLeaving(tripCollaboratorsProvider(tripUid).remove(person)));
    // There are three outcomes: true and false each get a message, and undefined, when no removal
    // gave an answer, gets none.
    if (isRemoved !== undefined) toast.text(isRemoved ? '删除成功' : '删除失败，请稍候重试');
    // The notifier has already dropped the person. This refresh then brings the list in line with
    // the server.
    if (isRemoved) onRemoved();
  };
  return (
    <ListRow
      icon={<Avatar url={avatarUrl} className={styles.avatar} />}
      title={`${nickName}（${phone}）`}
      trailing={
        <Button look="plain" className={styles.remove} isBusy={isLeaving} onClick={remove}>
          删除
        </Button>
      }
    />
  );
}
