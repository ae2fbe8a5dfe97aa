/*
 * Lists recordings and connects them to the global audio player. The player's current item decides
 * which row is marked as playing, and a tap goes either to the player itself or to toggleExplain
 * with the whole list.
 */
import { useValue } from '../../../../utils/notifier';
import { HearingRows } from '../../../../widgets/place_extras';
import { type ExplainSource, toggleExplain } from '../../../audio_player/data/explain_queue';
import { globalAudioPlayerControllerProvider } from '../../../audio_player/data/global_audio_player';
import type { RoadbookExplainItem } from '../../data/roadbook_models';
import { useReader } from '../reader/reader';

/** Explanations of a place. A tap plays the list from there on. The same recording may be in several lists. */
export function PlaceExplains({ explains }: { explains: readonly RoadbookExplainItem[] }) {
  const { bookUid } = useReader().state;
  const source: ExplainSource = {
    sourceType: 'roadbookExplain',
    idPrefix: `roadbook_${bookUid}`,
    title: '路书讲解',
  };
  const player = globalAudioPlayerControllerProvider();
  // Undefined while paused or while another kind of source plays, so a paused recording is not
  // marked and a tap on it goes through toggleExplain.
  const current = useValue(player, ({ playing, currentItem }) =>
    playing && currentItem?.sourceType === source.sourceType ? currentItem : undefined,
  );
  // Either the url or the uid is enough for a match, both trimmed first.
  const isPlaying = ({ uid, url }: RoadbookExplainItem) =>
    current !== undefined && (current.url === url.trim() || current.extra === uid.trim());
  return (
    <HearingRows
      explains={explains}
      isPlaying={isPlaying}
      onTap={explain => (isPlaying(explain) ? player.togglePlayPause() : toggleExplain(source, explain, explains))}
    />
  );
}
