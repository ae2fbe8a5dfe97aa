import { nav } from '../../../../navigation/navigator';
import { toast } from '../../../../utils/toast';
import { AppActionSheet } from '../../../../widgets/action_sheet';
import { itineraryDetailProvider } from '../../trip/data/itinerary_detail_notifier';
import { shareTrip } from './share_trip';
import type { TripPage } from './trip_page';

/** What else can be done with a trip. */
export async function showMoreSheet({ trip }: TripPage) {
  const { tripUid, name, type } = trip;
  const travelMode = {
    label: itineraryDetailProvider().state.travelModeEnabled ? '关闭出行模式' : '打开出行模式',
    subLabel: '根据当前手机时间，打开路书自动跳转对应位置。',
    value: 'travelMode',
  } as const;
  const choice = await AppActionSheet.show('更多操作', [
    ...(type === 3 ? [travelMode] : []),
    { label: '分享给朋友', value: 'share' },
    { label: '问题反馈', value: 'feedback' },
  ]);
  if (choice === 'travelMode') toggleTravelMode();
  if (choice === 'share') await shareTrip(trip);
  if (choice === 'feedback')
    await nav.push('/profile/feedback/create', { source: `行程详情-${name.trim() || tripUid}` });
}

/** Turned on, the page jumps to the present day by itself. */
function toggleTravelMode() {
  const notifier = itineraryDetailProvider();
  const isOn = !notifier.state.travelModeEnabled;
  const presentDay = notifier.setTravelModeEnabled(isOn);
  if (!isOn) toast.text('已关闭出行模式');
  else if (presentDay === undefined) toast.text('已打开出行模式');
}
