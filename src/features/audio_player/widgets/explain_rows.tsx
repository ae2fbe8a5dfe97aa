import { useValue } from '../../../utils/notifier';
import { useLongList } from '../../../utils/use_long_list';
import { ExplainRow } from '../../../widgets/explain_row';
import { type Explain, type ExplainSource, isExplainPlaying, toggleExplain } from '../data/explain_queue';
import { globalAudioPlayerControllerProvider } from '../data/global_audio_player';
import styles from './explain_rows.module.css';

interface Props {
  source: ExplainSource;
  explains: readonly Explain[];
  /** Shows only this many rows. The other explanations still play after them. */
  limit?: number;
}

/** A list of explanations. A tap plays the list from that row on, or pauses. The row that plays is highlighted. */
export function ExplainRows({ source, explains, limit }: Props) {
  const playing = useValue(globalAudioPlayerControllerProvider(), player =>
    explains.findIndex(explain => isExplainPlaying(player, source, explain)),
  );
  return (
    <ol className={styles.rows}>
      {useLongList(explains)
        .slice(0, limit)
        .map((explain, i) => (
          <li key={i}>
            <ExplainRow
              number={i + 1}
              title={explain.name.trim() || source.title}
              isCurrent={i === playing}
              isPlaying={i === playing}
              onTap={() => toggleExplain(source, explain, explains)}
            />
          </li>
        ))}
    </ol>
  );
}
