import { toast } from '../../../../utils/toast';
import { AppActionSheet } from '../../../../widgets/action_sheet';
import { itineraryDetailProvider } from '../../trip/data/itinerary_detail_notifier';
import type { TripPage } from './trip_page';

/** What else can be done with a trip. */
export async function showMoreSheet({ trip, openTab }: TripPage) {
  const notifier = itineraryDetailProvider();
  const { travelModeEnabled } = notifier.state;
  const label = travelModeEnabled ? '关闭出行模式' : '打开出行模式';
  const choice = await AppActionSheet.show('更多操作', trip.type === 3 ? [{ label, value: 'travelMode' }] : []);
  if (choice !== 'travelMode') return;
  const presentDay = notifier.setTravelModeEnabled(!travelModeEnabled);
  toast.text(travelModeEnabled ? '已关闭出行模式' : '已打开出行模式');
  if (presentDay !== undefined) openTab(presentDay, { atPresentStop: true });
}
