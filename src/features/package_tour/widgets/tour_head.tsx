/*
 * Shows the top of a tour: video or pictures, price, name, tags and an offer to have the route
 * customised. The price appears only if the tour has departures. Media owns the handle of the
 * video player and shares it with useRestWhileUnseen, which pauses and resumes by scroll position,
 * and with the preview, which pauses before pictures open.
 */
import { useEffect, useRef, useState } from 'react';
import { buildAppImageProvider } from '../../../services/image_files';
import { priceText } from '../../../utils/price_text';
import { idle } from '../../../utils/promises';
import { tourThumbnail } from '../../../utils/thumbnail_url';
import { Button } from '../../../widgets/button';
import { NetworkImageBox } from '../../../widgets/cached_image';
import { showPictures } from '../../../widgets/show_pictures';
import { Tag, Tags } from '../../../widgets/tag';
import { AppTextScaleScope } from '../../../widgets/text_scale_scope';
import { AppVideoPlayer } from '../../../widgets/video_player/app_video_player';
import { AppVideoPlayerHandle } from '../../../widgets/video_player/app_video_player_handle';
import { askAdvisor } from '../../customer_service/widgets/ask_advisor';
import type { PackageTourDetail } from '../data/package_tour_models';
import { filled } from '../data/tour_texts';
import styles from './tour_head.module.css';

/** The pictures, the price and the name of the tour, and a button to have it changed to the user's wishes. */
export const TourHead = ({ tour }: { tour: PackageTourDetail }) => (
  <section className={styles.head}>
    <Media tour={tour} />
    <div className={styles.words}>
      {tour.dateList.length > 0 && (
        <p className={styles.price}>
          ￥<strong>{priceText(tour.sellPrice ?? 0)}</strong>
          <span>起/人</span>
        </p>
      )}
      <h2 className={styles.name}>{tour.name}</h2>
      <Tags>
        {filled(tour.dateLabel).map((label, i) => (
          <Tag key={i} tone="red" isOutlined isPill>
            {label}
          </Tag>
        ))}
        {filled(tour.label).map((label, i) => (
          <Tag key={i} isOutlined isPill>
            {label}
          </Tag>
        ))}
      </Tags>
    </div>
    <AppTextScaleScope>
      <div className={styles.advisor}>
        <img src="/images/advisor.svg" alt="" />
        <div className={styles.offer}>
          <strong>定制此路线，找定制师</strong>
          <p>路线咨询 行程详解 费用说明1V1服务</p>
        </div>
        <Button look="secondary" size="s" onClick={() => askAdvisor('咨询自驾小团定制')}>
          去定制
        </Button>
      </div>
    </AppTextScaleScope>
  </section>
);

/** Pauses the video while it is out of sight. Returns the ref for the frame around the video. */
function useRestWhileUnseen(video: AppVideoPlayerHandle) {
  const frame = useRef<HTMLDivElement>(null);
  useEffect(() => {
    // Remembers whether the video was playing when it left the screen. It starts as false, so the
    // observer's first report doesn't start the video; autoPlay does that.
    let goesOn = false;
    const watch = new IntersectionObserver(entries => {
      // One call can bring several changes, and only the last tells the present state. A video
      // that the user had paused stays paused when it comes back.
      if (entries.at(-1)?.isIntersecting) return goesOn && video.play();
      // This must be read before pause(), or it would be false each time and the video would never
      // go on.
      goesOn = video.isPlaying;
      return video.pause();
    });
    if (frame.current) watch.observe(frame.current);
    // Ends the watch when the component goes away or gets another handle.
    return () => watch.disconnect();
  }, [video]);
  return frame;
}

/** Loads pictures before they are needed. */
async function warm(pictures: readonly string[]) {
  // Waits for idle() first, so that this extra loading doesn't compete with the first display.
  await idle();
  // Setting src is enough to make the browser load a picture. The addresses are resolved one after
  // the other, and one that fails is caught so that the rest still get their turn.
  for (const picture of pictures) new Image().src = (await buildAppImageProvider(picture).catch(() => '')) ?? '';
}

/** The video or the first picture, and the other pictures below. */
function Media({ tour: { topVideo, topImageList } }: { tour: PackageTourDetail }) {
  // Empty texts go first, so that the indexes used below match the list that showPictures gets.
  const pictures = filled(topImageList);
  const [first = '', ...others] = pictures;
  // The initialiser runs once, so the handle stays the same across renders and the observer isn't
  // set up again.
  const [video] = useState(() => new AppVideoPlayerHandle());
  const frame = useRestWhileUnseen(video);
  // The array is new on each render, but a joined text compares by value. The effect therefore
  // runs again only when the addresses really change.
  const addresses = pictures.join('|');
  useEffect(() => {
    warm(addresses.split('|'));
  }, [addresses]);
  const preview = (index: number) => {
    video.pause();
    showPictures(pictures, index);
  };
  // The small pictures start at the second one: others[0] is pictures[1], so it opens index 1 and
  // is announced as 查看图片2.
  return (
    <>
      <div ref={frame} className={styles.media}>
        {topVideo && (
          <AppVideoPlayer url={topVideo} autoPlay looping muted fit="cover" enableDoubleTapSeek handle={video} />
        )}
        {!topVideo && first && (
          <button type="button" aria-label="查看图片1" onClick={() => preview(0)}>
            <NetworkImageBox imageUrl={tourThumbnail(first, 1000)} height="100%" />
          </button>
        )}
      </div>
      {others.length > 0 && (
        <div className={styles.pictures}>
          {others.map((picture, i) => (
            <button key={i} type="button" aria-label={`查看图片${i + 2}`} onClick={() => preview(i + 1)}>
              <NetworkImageBox imageUrl={tourThumbnail(picture)} height="100%" />
            </button>
          ))}
        </div>
      )}
    </>
  );
}
