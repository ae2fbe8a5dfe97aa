import type { CopiedData } from '../../../services/copied_data';
import { keptOwnerKey } from '../../../services/stored_login';
import { useValue } from '../../../utils/notifier';
import { useLongList } from '../../../utils/use_long_list';
import { OfflineNoCacheView } from '../../../widgets/network_state';
import { ScrollArea } from '../../../widgets/scroll_area';
import { userSessionProvider } from '../../auth/data/user_session';
import { latestCollaboratorApplyProvider } from '../data/latest_collaborator_apply';
import { routebookMyTripFocusTargetProvider } from '../data/my_trip_focus';
import { myTripListProvider } from '../data/my_trip_list';
import { type MyTripItem, uidOf } from '../data/my_trip_models';
import { refreshMyTrips } from '../data/my_trips_tab';
import { LatestApplication } from './latest_application';
import { MyTripsSkeleton } from './list_skeletons';
import { MyTripCard } from './my_trip_card';
import styles from './my_trips.module.css';
import { NoTrips } from './no_trips';
import { WaysToATrip } from './ways_to_a_trip';

/** The user's trips and roadbooks, below the buttons for a new one. */
export function MyTrips() {
  const list = useValue(myTripListProvider());
  return list.value?.length || list.status !== 'loading' ? <LoadedTrips {...list} /> : <MyTripsSkeleton />;
}

function LoadedTrips({ value: trips = [], isNetworkPoor, error }: CopiedData<readonly MyTripItem[]>) {
  const { value: application } = useValue(latestCollaboratorApplyProvider());
  const drawn = useLongList(trips);
  const focus = routebookMyTripFocusTargetProvider();
  const { tripUid: wished } = useValue(focus);
  const { loggedIn } = useValue(userSessionProvider());
  const hasLostLogin = !loggedIn && keptOwnerKey() !== undefined; // the list then holds only downloads
  const focused = drawn.find(trip => trip.tripType === 'itinerary' && uidOf(trip) === wished);

  return (
    <ScrollArea
      className={`${styles.list} ${focused ? styles.exact : ''}`}
      onRefresh={refreshMyTrips}
      onPointerDown={() => focused && focus.clear()} // the user scrolls now: stop scrolling to the focused card
    >
      <WaysToATrip />
      {application && <LatestApplication application={application} />}
      {drawn.map((trip, place) => (
        <MyTripCard key={keyOf(trip, place)} trip={trip} place={place} isFocused={trip === focused} />
      ))}
      {(!trips.length || hasLostLogin) && (
        <div className={styles.none}>
          {isNetworkPoor && !hasLostLogin ? (
            <OfflineNoCacheView error={error} onRefresh={refreshMyTrips} />
          ) : (
            <NoTrips />
          )}
        </div>
      )}
    </ScrollArea>
  );
}

const keyOf = (trip: MyTripItem, place: number) => `${trip.tripType} ${uidOf(trip) || place}`;
