import { useValue } from '../../../../../utils/notifier';
import { HearingRows } from '../../../../../widgets/place_extras';
import { globalAudioPlayerControllerProvider } from '../../../../audio_player/data/global_audio_player';
import type { TripPoiItem } from '../../../trip/data/trip_models';
import { isStopExplainPlaying, playingExplain, toggleStopExplain } from '../../data/explain_playback';
import { useTripPage } from '../trip_page';

/** What can be heard about a place. */
export function StopExplains({ stop }: { stop: TripPoiItem }) {
  const { trip } = useTripPage();
  const playing = useValue(globalAudioPlayerControllerProvider(), playingExplain);
  return (
    <HearingRows
      explains={stop.explainList.slice(0, 3)}
      isPlaying={explain => isStopExplainPlaying(explain, playing)}
      onTap={explain => toggleStopExplain(trip.tripUid, stop, explain)}
    />
  );
}
