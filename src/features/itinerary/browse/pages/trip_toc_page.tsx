import { useLayoutEffect, useRef, useState } from 'react';
import { useClose } from '../../../../navigation/page_hooks';
import { RouteErrorPage } from '../../../../navigation/route_error';
import { copyText } from '../../../../platform/clipboard';
import { useValue } from '../../../../utils/notifier';
import { toast } from '../../../../utils/toast';
import { Button, FooterBar } from '../../../../widgets/button';
import { wholeNames } from '../../../../widgets/line_breaks';
import { PageNav } from '../../../../widgets/page_nav';
import { LoadingView } from '../../../../widgets/state_view';
import { itineraryDetailProvider } from '../../trip/data/itinerary_detail_notifier';
import type { TripDayItem, TripDetail } from '../../trip/data/trip_models';
import { tocFacts, tocName, tocText, tocTitle } from '../data/toc_texts';
import { type ItineraryTocViewMode, itineraryTocViewProvider } from '../data/toc_view';
import styles from './trip_toc_page.module.css';

/** The table of contents of the trip that is being read. A tap opens the day. */
export default function TripTocPage() {
  const { detail, status, tripUid } = useValue(itineraryDetailProvider());
  const [trip, setTrip] = useState(detail);
  // The notifier may already hold a trip that was opened above this page.
  const isOwn = !trip.tripUid || trip.tripUid === detail.tripUid;
  if (isOwn && trip !== detail) setTrip(detail);
  if (trip.tripUid) return <Contents trip={trip} />;
  if (status !== 'loading' || !tripUid) return <RouteErrorPage text="请先打开路书" />;
  return (
    <>
      <PageNav title="路书目录" />
      <LoadingView />
    </>
  );
}

function Contents({ trip }: { trip: TripDetail }) {
  const close = useClose<'/trip/toc'>();
  const view = itineraryTocViewProvider(trip.tripUid);
  const { mode } = useValue(view);
  const list = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    list.current?.scrollTo({ top: view.scrollTop });
  }, [view]);
  const copy = async () => {
    if (await copyText(tocText(trip))) toast.text('已复制到剪贴板');
  };
  return (
    <>
      <PageNav title="路书目录" />
      <div
        ref={list}
        className={styles.list}
        onScroll={({ currentTarget }) => {
          view.scrollTop = currentTarget.scrollTop;
        }}
      >
        <header className={styles.header}>
          <h2>目录</h2>
          <p>点击可跳转到对应天</p>
          <ModeSwitch mode={mode} onSelect={mode => view.show(mode)} />
        </header>
        {trip.dayList.map((day, i) => (
          <DayRow key={i} trip={trip} day={day} dayIndex={i} mode={mode} onTap={() => close({ dayIndex: i })} />
        ))}
      </div>
      <FooterBar>
        <Button look="secondary" onClick={copy}>
          复制文字
        </Button>
        <Button look="secondary" onClick={() => close()}>
          关闭目录
        </Button>
      </FooterBar>
    </>
  );
}

const modes = [
  ['simple', '精简'],
  ['detailed', '详细'],
] as const;

const ModeSwitch = ({
  mode,
  onSelect,
}: {
  mode: ItineraryTocViewMode;
  onSelect: (mode: ItineraryTocViewMode) => void;
}) => (
  <div className={styles.modes}>
    {modes.map(([each, label]) => (
      <button key={each} type="button" aria-pressed={each === mode} onClick={() => onSelect(each)}>
        {label}
      </button>
    ))}
  </div>
);

interface RowProps {
  trip: TripDetail;
  day: TripDayItem;
  dayIndex: number;
  mode: ItineraryTocViewMode;
  onTap: () => void;
}

function DayRow({ trip, day, dayIndex, mode, onTap }: RowProps) {
  const { dates, way } = tocFacts(day, trip);
  const facts = mode === 'detailed' && [...dates, ...way].join(' | ');
  // The short mode shows only sights, activities and places for photos.
  const stops = day.dayPoiList.filter(({ type }) => mode === 'detailed' || [1, 4, 7].includes(type));
  return (
    <button type="button" className={styles.day} onClick={onTap}>
      <span className={styles.title}>
        <strong>{tocTitle(day, dayIndex)}</strong>
        {facts && <span>{facts}</span>}
      </span>
      {stops.length > 0 && <span className={styles.stops}>{wholeNames(stops.map(tocName).join(' | '))}</span>}
    </button>
  );
}
