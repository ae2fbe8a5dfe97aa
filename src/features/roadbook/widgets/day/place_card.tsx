/*
 * Stacks all that is prepared for one place: picture, timed actions, booking, then articles,
 * explanations and tips under a joint heading. The picture is a button that leaves the choice of
 * page to openPlace; the other parts bring their own taps.
 */
import { FileText } from 'lucide-react';
import { nav } from '../../../../navigation/navigator';
import { thumbnailUrl } from '../../../../utils/thumbnail_url';
import { NetworkImageBox } from '../../../../widgets/cached_image';
import { ListRow } from '../../../../widgets/list_row';
import { PictureNames } from '../../../../widgets/picture_names';
import { ArticleRows, PlaceTips } from '../../../../widgets/place_extras';
import { actionText, kindLabel } from '../../data/day_places';
import type { RoadbookDayPoi } from '../../data/roadbook_models';
import { openPlace } from './day_links';
import styles from './place_card.module.css';
import { PlaceExplains } from './place_explains';
import { PlaceKindIcon } from './place_kind_icon';

/** A place of the day with everything that the designer has prepared for it. */
export function PlaceCard({ place }: { place: RoadbookDayPoi }) {
  const { actionInfoList, bookingInfo, articleList, explainList, tipList } = place;
  // Names only the kinds that are present. Articles and tips without explanations give '攻略+贴士';
  // with none of the three, the heading is left out.
  const contents = [
    articleList.length > 0 && '攻略',
    explainList.length > 0 && '讲解',
    tipList.length > 0 && '贴士',
  ].filter(Boolean);
  // The booking row needs at least one image, so a booking with only a name is not shown. At most
  // three articles are listed: of five, the first three appear.
  return (
    <article>
      <Picture place={place} />
      {actionInfoList.length > 0 && (
        <ol className={styles.actions}>
          {actionInfoList.map((action, i) => (
            <li key={i}>
              <time>{action.time}</time>
              <span>{actionText(action)}</span>
            </li>
          ))}
        </ol>
      )}
      {bookingInfo && bookingInfo.imageList.length > 0 && (
        <ul className={styles.booking}>
          <ListRow
            icon={<FileText size={16} />}
            title={bookingInfo.name}
            onTap={() => nav.push('/roadbook/pre-order', bookingInfo)}
          />
        </ul>
      )}
      {contents.length > 0 && <h3 className={styles.contents}>{contents.join('+')}</h3>}
      <ArticleRows articles={articleList.slice(0, 3)} />
      <PlaceExplains explains={explainList} />
      <PlaceTips tips={tipList} />
    </article>
  );
}

/**
 * The kind and names lie inside the button, so a tap on them opens the place as well.
 */
const Picture = ({ place }: { place: RoadbookDayPoi }) => (
  <button type="button" className={styles.open} onClick={() => openPlace(place)}>
    <NetworkImageBox imageUrl={thumbnailUrl(place.coverImage, 700)} className={styles.picture}>
      <span className={styles.kind}>
        <PlaceKindIcon type={place.type} size={14} />
        {kindLabel(place)}
      </span>
      <PictureNames cnName={place.cnName} enName={place.enName} isLarge />
    </NetworkImageBox>
  </button>
);
