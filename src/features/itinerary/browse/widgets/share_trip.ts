import { nav } from '../../../../navigation/navigator';
import { toast } from '../../../../utils/toast';
import { ShareChannelItem, ShareSheet } from '../../../../widgets/share_sheet';
import type { TripDetail } from '../../trip/data/trip_models';
import { coverOf } from './trip_actions';

/** Sends the trip to a chat, as a card that opens the mini program, or makes a poster of it. */
export const shareTrip = (trip: TripDetail) =>
  ShareSheet.show([ShareChannelItem.wechatSession(shareConfig(trip)), ShareChannelItem.custom(() => openPoster(trip))]);

/** The trip's card in a chat. */
export const shareConfig = (trip: TripDetail) => ({
  title: trip.name || '栖岚驿旅行路书',
  description: trip.place || '打开查看行程路书',
  webPageUrl: '',
  miniProgramPath: `/pages/itinerary/detail/detail?fromShare=true&tripUid=${trip.tripUid}`,
  thumbUrl: coverOf(trip),
});

const openPoster = ({ tripUid }: TripDetail) =>
  tripUid ? nav.push('/itinerary/poster', { tripUid }) : toast.text('行程不存在');
