import { Headphones } from 'lucide-react';
import { useValue } from '../../../../../utils/notifier';
import { ExplainPlayIcon } from '../../../../../widgets/explain_row';
import { ListRow } from '../../../../../widgets/list_row';
import { globalAudioPlayerControllerProvider } from '../../../../audio_player/data/global_audio_player';
import type { TripPoiItem } from '../../../trip/data/trip_models';
import { isExplainPlaying, playingExplain, toggleExplain } from '../../data/explain_playback';
import { useTripPage } from '../trip_page';
import styles from './stop_extras.module.css';

/** What can be heard about a place. */
export function StopExplains({ stop }: { stop: TripPoiItem }) {
  const { trip } = useTripPage();
  const playing = useValue(globalAudioPlayerControllerProvider(), playingExplain);
  if (!stop.explainList.length) return null;
  return (
    <ul className={styles.rows}>
      {stop.explainList.slice(0, 3).map((explain, i) => {
        const isPlaying = isExplainPlaying(explain, playing);
        return (
          <ListRow
            key={i}
            icon={<Headphones size={16} />}
            title={<span className={isPlaying ? styles.playing : ''}>{explain.name}</span>}
            trailing={<ExplainPlayIcon isPlaying={isPlaying} />}
            onTap={() => toggleExplain(trip.tripUid, stop, explain)}
            hasArrow={false}
            isOneLine
          />
        );
      })}
    </ul>
  );
}
