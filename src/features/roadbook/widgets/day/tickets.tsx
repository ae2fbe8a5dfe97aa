/*
 * Draws a journey's tickets one below the other, each with departure on the left, vehicle and
 * number between, and arrival last. TicketRow picks the icon and dates and passes them to two End
 * blocks. Without tickets the place's name serves as heading; the tips follow in both cases.
 */
import { Bus, type LucideIcon, Plane, Ship, TrainFront } from 'lucide-react';
import { PlaceTips } from '../../../../widgets/place_extras';
import type { RoadbookDayPoi, RoadbookTicketInfo } from '../../data/roadbook_models';
import styles from './tickets.module.css';

/**
 * The keys are strings because a ticket's type is one; a number would find nothing in a Map.
 */
const icons = new Map<string, LucideIcon>([
  ['1', Plane],
  ['2', TrainFront],
  ['3', Ship],
]);

/** The tickets of a journey, and what to know about it. */
export const Tickets = ({ place }: { place: RoadbookDayPoi }) => (
  <article className={styles.card}>
    {place.ticketInfoList.length === 0 && <h3 className={styles.name}>{place.cnName}</h3>}
    {place.ticketInfoList.map((ticket, i) => (
      <TicketRow key={i} ticket={ticket} />
    ))}
    <PlaceTips tips={place.tipList} />
  </article>
);

/**
 * Without an endDate the empty array leaves both dates undefined, so the start loses its date too,
 * even if startDate is known.
 */
function TicketRow({ ticket }: { ticket: RoadbookTicketInfo }) {
  const Icon = icons.get(ticket.type) ?? Bus;
  // A ticket shows dates only when the date of arrival is known.
  const [startDate, endDate] = ticket.endDate ? [ticket.startDate, ticket.endDate] : [];
  return (
    <div className={styles.ticket}>
      <End time={ticket.startTime} place={ticket.startPlace} code={ticket.startCode} date={startDate} />
      <span className={styles.number}>
        <Icon size={20} />
        <i />
        {ticket.number}
      </span>
      <End
        time={ticket.endTime}
        nextDay={ticket.nextDay}
        place={ticket.endPlace}
        code={ticket.endCode}
        date={endDate}
      />
    </div>
  );
}

interface EndProps {
  time: string;
  /** "+1" when the journey ends on the next day. */
  nextDay?: string | undefined;
  place: string;
  code: string;
  /**
   * Undefined or empty leaves the date line out.
   */
  date: string | undefined;
}

/**
 * Only the arrival is given nextDay, which is raised beside its time.
 */
const End = ({ time, nextDay, place, code, date }: EndProps) => (
  <p className={styles.end}>
    <strong>
      {time}
      {nextDay && <sup>{nextDay}</sup>}
    </strong>
    <span>{place}</span>
    <small>{code}</small>
    {date && <small>{date}</small>}
  </p>
);
