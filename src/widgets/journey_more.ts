import { nav } from '../navigation/navigator';
import { toast } from '../utils/toast';
import { AppActionSheet } from './action_sheet';

interface TravelMode {
  readonly state: { readonly travelModeEnabled: boolean };
  /** Answers the index of the present day if the page should go there. */
  setTravelModeEnabled(isOn: boolean): number | undefined;
}
interface Journey {
  /** Missing for journeys of others. */
  travelMode?: TravelMode;
  share: () => Promise<unknown>;
  /** Where feedback comes from. */
  source: string;
}

/** Shows what else the user can do with a trip or a roadbook. */
export async function showJourneyMoreSheet({ travelMode, share, source }: Journey) {
  const mode = {
    label: travelMode?.state.travelModeEnabled ? '关闭出行模式' : '打开出行模式',
    subLabel: '根据当前手机时间，打开路书自动跳转对应位置。',
    value: 'travelMode',
  } as const;
  const choice = await AppActionSheet.show('更多操作', [
    ...(travelMode ? [mode] : []),
    { label: '分享给朋友', value: 'share' },
    { label: '问题反馈', value: 'feedback' },
  ]);
  if (choice === 'travelMode' && travelMode) toggle(travelMode);
  if (choice === 'share') await share();
  if (choice === 'feedback') await nav.push('/profile/feedback/create', { source });
}

/** When the mode is turned on, the page itself jumps to the present day. */
function toggle(travelMode: TravelMode) {
  const isOn = !travelMode.state.travelModeEnabled;
  const presentDay = travelMode.setTravelModeEnabled(isOn);
  if (!isOn) toast.text('已关闭出行模式');
  else if (presentDay === undefined) toast.text('已打开出行模式');
}
