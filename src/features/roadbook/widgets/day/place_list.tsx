/*
 * Renders the day's places in order, as plannedPlaces prepares them: it tells for each place
 * whether a city heading goes above it and which line is drawn beside it. Places of the transport
 * type become a Journey with tickets, the others a Visit with a card. Both use WayOn, which
 * renders nothing unless hasWayOn agrees. The anchors set here are what scrollToAnchor looks for.
 */
import { MapPin, Ticket } from 'lucide-react';
import type { ReactNode } from 'react';
import { shortDistance } from '../../../../utils/way_texts';
import { ArticleRows } from '../../../../widgets/place_extras';
import { MoreButton, SectionCard } from '../../../../widgets/section_card';
import { TravelModeIcon } from '../../../itinerary/trip/widgets/travel_mode_icon';
import { hasWayOn, plannedPlaces, transport, wayText } from '../../data/day_places';
import type { RoadbookDayInfo, RoadbookDayPoi } from '../../data/roadbook_models';
import { poiAnchor, useReader } from '../reader/reader';
import { openCity } from './day_links';
import { PlaceCard } from './place_card';
import { PlaceExplains } from './place_explains';
import styles from './place_list.module.css';
import { Tickets } from './tickets';

/** The places of a day and the ways between them. The places of one city are joined by a line. */
export function PlaceList({ day }: { day: RoadbookDayInfo }) {
  if (!day.dayPoiList.length) return null;
  // The anchor must be built with the same index and place as in DayPlan and DayTab, or their
  // scrolling finds no element. The line value reaches the style sheet through data-line.
  return (
    <SectionCard title="今日行程">
      <ol className={styles.list}>
        {plannedPlaces(day.dayPoiList).map(({ place, opensCity, line }, i) => (
          <li key={i} className={styles.place} data-anchor={poiAnchor(place, i)} data-line={line}>
            {opensCity && <CityHeader place={place} />}
            {place.type === transport ? <Journey place={place} /> : <Visit place={place} />}
          </li>
        ))}
      </ol>
    </SectionCard>
  );
}

/** The heading where the day enters another city. */
function CityHeader({ place }: { place: RoadbookDayPoi }) {
  // The history comes from the reader's state, so the news mark depends on the open roadbook.
  const { cityBrowsingHistory } = useReader().state;
  const { cityId = '', cityCnName = '', cityEnName = '', cityArticleList } = place;
  // The name and the button open the same city. The button has news as long as the trimmed cityId
  // is absent from the history. The bar after the Chinese name appears only if a foreign name
  // follows.
  return (
    <section className={styles.city}>
      <header>
        <button type="button" className={styles.name} onClick={() => openCity(place)}>
          <Sign>
            <MapPin size={18} />
          </Sign>
          <span>
            <strong>
              {cityCnName}
              {cityEnName && ' | '}
            </strong>
            {cityEnName}
          </span>
        </button>
        <MoreButton
          label="更多攻略"
          hasNews={!cityBrowsingHistory.includes(cityId.trim())}
          onTap={() => openCity(place)}
        />
      </header>
      <ArticleRows articles={cityArticleList.map(({ uid, name }) => ({ uid, name: `攻略 ｜ ${name}` }))} />
    </section>
  );
}

/** An icon on the line of its city. */
const Sign = ({ children }: { children: ReactNode }) => <span className={styles.sign}>{children}</span>;

/**
 * The way on follows the card here, while Journey puts it above the tickets. A place without a
 * time gets neither the time line nor its ring.
 */
const Visit = ({ place }: { place: RoadbookDayPoi }) => (
  <>
    {place.time && (
      <p className={styles.time}>
        <Sign>
          <i className={styles.ring} />
        </Sign>
        {place.time}
      </p>
    )}
    <PlaceCard place={place} />
    <WayOn place={place} />
  </>
);

/** A journey by plane, train, ship or bus. It shows tickets instead of a card. */
const Journey = ({ place }: { place: RoadbookDayPoi }) => (
  <>
    <WayOn place={place} />
    <div className={styles.journey}>
      <Sign>
        <Ticket size={18} />
      </Sign>
      <Tickets place={place} />
    </div>
  </>
);

/** The way to the next place, and the explanations for it. */
const WayOn = ({ place }: { place: RoadbookDayPoi }) =>
  hasWayOn(place) && (
    <div className={styles.way}>
      <Sign>
        <TravelModeIcon mode={place.travelMode} size={18} />
      </Sign>
      <p>
        <span>{shortDistance(place.distance)}</span>
        {wayText(place)}
      </p>
      <PlaceExplains explains={place.trafficExplain} />
    </div>
  );
