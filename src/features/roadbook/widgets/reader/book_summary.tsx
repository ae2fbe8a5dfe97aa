/*
 * Opens the overview with the roadbook's title, labels, a card of figures and the author's tips,
 * all read from the reader's detail. Labels and card appear only if there is something to show.
 * The travel level in the card can be explained through showTravelLevel.
 */
import { Button } from '../../../../widgets/button';
import { inPhrases, signsAtLineEnds } from '../../../../widgets/line_breaks';
import { Tag, Tags } from '../../../../widgets/tag';
import { bookTitle, bookTypeLabel, dayAndNights, travelLevelOf } from '../../data/book_texts';
import styles from './book_summary.module.css';
import { useReader } from './reader';
import { TipsBox } from './tips_box';
import { showTravelLevel, TravelLevelMarks } from './travel_level';

/** The journey's name, length and distance, and what its designer says about it. */
export function BookSummary() {
  const { detail } = useReader().state;
  const { bookLabel, dayNumber, tipList } = detail;
  // The title comes in two parts because each is broken into lines by its own helper.
  const [name, places] = bookTitle(detail);
  // With a dayNumber of 0 the whole card goes, including counts, travel level and best date.
  return (
    <section className={styles.summary}>
      <h2 className={styles.title}>
        <span className={styles.type}>{bookTypeLabel(detail)}</span>
        {signsAtLineEnds(name)}
        {inPhrases(places)}
      </h2>
      {bookLabel.length > 0 && (
        <Tags>
          {bookLabel.map((label, i) => (
            <Tag key={i} tone="grey" isOutlined>
              {label}
            </Tag>
          ))}
        </Tags>
      )}
      {dayNumber > 0 && <JourneyCard />}
      <TipsBox title="作者有话说" tips={tipList} />
    </section>
  );
}

function JourneyCard() {
  const { detail } = useReader().state;
  // A missing mileage shows as dashes: 1200 in all without an average reads '总里程1200公里/日均--公里'.
  const { type, allMileage = '--', aveMileage = '--', travelLevel, fitDate } = detail;
  // The labels also serve as keys below, so they must differ. A count of 0 is still listed.
  const counts = [
    ['避坑攻略', detail.articleCount],
    ['景点/活动', detail.scenicCount],
    ['餐厅推荐', detail.foodCount],
    ['住宿推荐', detail.hotelCount],
  ] as const;
  // Types 1 and 3 have no row for the best date; for the others it appears even if fitDate is
  // empty.
  return (
    <div className={styles.journey}>
      <h3>行程概览·{dayAndNights(detail)}</h3>
      <p>
        总里程{allMileage}公里/日均{aveMileage}公里
      </p>
      <dl className={styles.counts}>
        {counts.map(([label, count]) => (
          <div key={label}>
            <dt>{label}</dt>
            <dd>{count}</dd>
          </div>
        ))}
      </dl>
      <div className={styles.row}>
        <b>旅行节奏：</b>
        <span>{travelLevelOf(travelLevel).name}</span>
        <TravelLevelMarks level={travelLevel} />
        <Button look="outline" size="s" className={styles.explain} onClick={() => showTravelLevel(travelLevel)}>
          节奏说明
        </Button>
      </div>
      {type !== 1 && type !== 3 && (
        <div className={styles.row}>
          <b>最佳日期：</b>
          <span>{fitDate}</span>
        </div>
      )}
    </div>
  );
}
