/*
 * Offers two tiles: one explanation that can be played on the spot, and a way to the list of all.
 * The play button shares the global audio player with the rest of the app, so its icon is derived
 * from what that player is playing and not from a state kept here. A tap goes to toggleFeatured,
 * and the icon follows when the player's value changes.
 */
import { Headphones } from 'lucide-react';
import { nav } from '../../../../../navigation/navigator';
import { useValue } from '../../../../../utils/notifier';
import { AppCachedNetworkImage } from '../../../../../widgets/cached_image';
import { ExplainPlayIcon } from '../../../../../widgets/explain_row';
import { MoreButton, SectionCard } from '../../../../../widgets/section_card';
import { AppTextScaleScope } from '../../../../../widgets/text_scale_scope';
import { globalAudioPlayerControllerProvider } from '../../../../audio_player/data/global_audio_player';
import type { TripRandomExplain } from '../../../trip/data/trip_models';
import { isFeaturedPlaying, playingExplain, toggleFeatured } from '../../data/explain_playback';
import { useTripPage } from '../trip_page';
import styles from './trip_explains.module.css';

/** What there is to hear on the trip. */
export function TripExplains() {
  const { tripUid, randomExplain, explainCount } = useTripPage().trip;
  // The whole section depends on the featured explanation: without a url to play, the way to the
  // full list is left out too, even if explainCount is above 0.
  if (!randomExplain?.url) return null;
  // Used by the button in the heading and by the second tile. With an empty tripUid a tap does
  // nothing.
  const openAll = () => tripUid && nav.push('/trip/explain', { tripUid });
  return (
    <SectionCard title="旅途讲解" trailing={<MoreButton label="查看全部讲解" onTap={openAll} />}>
      <AppTextScaleScope textScale={1}>
        <div className={styles.tiles}>
          <Featured explain={randomExplain} />
          <button type="button" className={styles.all} onClick={openAll}>
            <strong>热门讲解</strong>
            <span>{explainCount > 0 ? explainCount : 220}条旅行讲解</span>
            <Headphones size={56} strokeWidth={1.2} />
          </button>
        </div>
      </AppTextScaleScope>
    </SectionCard>
  );
}

/** One explanation, picked for the trip. */
function Featured({ explain }: { explain: TripRandomExplain }) {
  const { tripUid } = useTripPage().trip;
  // playingExplain picks the part of the player's value that matters here, and isFeaturedPlaying
  // then compares it with this explanation.
  const playing = useValue(globalAudioPlayerControllerProvider(), playingExplain);
  const isPlaying = isFeaturedPlaying(explain, playing);
  // A cover of blanks trims to '', which is falsy, so no image is requested for it.
  const cover = explain.coverImage.trim();
  return (
    <div className={styles.featured}>
      {cover && <AppCachedNetworkImage imageUrl={cover} className={styles.cover} />}
      <strong>随机听</strong>
      <span>旅途路上</span>
      <span className={styles.name}>{explain.name}</span>
      <button type="button" className={styles.play} onClick={() => toggleFeatured(tripUid, explain)}>
        <ExplainPlayIcon isPlaying={isPlaying} />
      </button>
    </div>
  );
}
