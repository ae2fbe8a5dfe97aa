import { ChatGroupDestination } from '../../../services/chat_group';
import { textOf } from '../../../utils/json';
import { count, field, list, part, type RecordOf, record, text } from '../../../utils/record';

export { PackageTourItem as HotGroup } from '../../package_tour/data/package_tour_models';

export const HomeBanner = record({
  name: text(''),
  imageUrl: text(''),
  /** 1 opens a video in WeChat Channels. All other types open a web page. */
  type: count(0),
  /** A web address, or the account and the video in Channels, separated by a comma. */
  pathUrl: text(),
});
export interface HomeBanner extends RecordOf<typeof HomeBanner> {}

export const HomeDestination = record({
  countryUid: text(),
  cnName: text(''),
  coverImage: text(),
  tripCount: count(0),
});
export interface HomeDestination extends RecordOf<typeof HomeDestination> {}

export const HomeIndexInfo = record({
  bannerList: list(HomeBanner),
  chinaList: list(HomeDestination),
  countryList: list(HomeDestination),
});
export interface HomeIndexInfo extends RecordOf<typeof HomeIndexInfo> {}
export const emptyIndexInfo = HomeIndexInfo.fromJson({});

export const HotTripRecommendInfo = record({
  /** The number of people who have made this trip. */
  peopleCount: count(0),
  avatar: text(),
  content: text(),
});
export interface HotTripRecommendInfo extends RecordOf<typeof HotTripRecommendInfo> {}

export const HotTrip = record({
  tripUid: text(),
  name: text(''),
  coverImage: text(),
  label: field(labels => textOf(labels)?.replaceAll(',', ' | ')),
  dayNumber: count(0),
  /** Kilometres driven per day. */
  avgMileage: count(0),
  /** Names separated by commas. */
  place: text(),
  recommendInfo: part(HotTripRecommendInfo),
});
export interface HotTrip extends RecordOf<typeof HotTrip> {}

export const ChatGroupPreview = record({
  /** The number of travellers in all groups. */
  totalDestClientCount: count(0),
  destChatGroupList: list(ChatGroupDestination),
});
export interface ChatGroupPreview extends RecordOf<typeof ChatGroupPreview> {}
export const emptyChatGroupPreview = ChatGroupPreview.fromJson({});
