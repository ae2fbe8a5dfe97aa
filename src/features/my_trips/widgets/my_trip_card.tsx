import { Eye, MessageCircleMore, ThumbsUp, Trash2 } from 'lucide-react';
import { useRef } from 'react';
import { Avatar } from '../../../widgets/avatar';
import { Button, IconButton } from '../../../widgets/button';
import { CardRow } from '../../../widgets/card_row';
import { tripKind } from '../../itinerary/trip/data/trip_kinds';
import { actionsOf } from '../data/card_actions';
import { type MyTripItem, timeLabel } from '../data/my_trip_models';
import { copyTrip, deleteTrip, editTrip, manageCollaborators, openTrip } from './my_trip_actions';
import styles from './my_trip_card.module.css';
import { TripCover } from './trip_cover';
import { CoverDownloadButton, DownloadIconButton, DownloadProgress } from './trip_download';
import { useFocus } from './use_focus';

interface Props {
  trip: MyTripItem;
  /** The index in the list. */
  place: number;
  /** Scrolls to this card and highlights it. */
  isFocused: boolean;
}

/** A trip or roadbook of the user, with its buttons. */
export function MyTripCard({ trip, place, isFocused }: Props) {
  const card = useRef<HTMLElement>(null);
  const { isShining, end } = useFocus(card, isFocused, place);
  const actions = actionsOf(trip);
  const hasDownload = actions.includes('download');
  return (
    <article ref={card} className={styles.card}>
      <CardRow
        className={styles.top}
        picture={<TripCover trip={trip}>{hasDownload && <CoverDownloadButton trip={trip} />}</TripCover>}
        trailing={<Corner trip={trip} />}
      >
        <h3>
          <button type="button" className={styles.name} onClick={() => openTrip(trip)}>
            <span data-lines="2">{trip.name}</span>
          </button>
        </h3>
        {trip.subName && (
          <p className={styles.subName} data-lines="2">
            {trip.subName}
          </p>
        )}
        <p className={styles.time}>{timeLabel(trip)}</p>
        {trip.tripType === 'itinerary' && <Counts trip={trip} />}
      </CardRow>
      {actions.includes('edit') && (
        <div className={styles.operations}>
          <Collaborators
            trip={trip}
            onTap={actions.includes('manageCollaborators') ? manageCollaborators : undefined}
          />
          <Button look="secondary" size="s" onClick={() => copyTrip(trip)}>
            复制
          </Button>
          <Button look="secondary" size="s" onClick={() => editTrip(trip)}>
            编辑
          </Button>
        </div>
      )}
      {hasDownload && <DownloadProgress trip={trip} />}
      {isShining && <i className={styles.shine} onAnimationEnd={end} />}
    </article>
  );
}

const Corner = ({ trip }: { trip: MyTripItem }) => (
  <div className={styles.corner}>
    {actionsOf(trip).map(action => {
      if (action === 'download') return <DownloadIconButton key={action} trip={trip} />;
      if (action !== 'delete') return null;
      return (
        <IconButton key={action} label="删除" onClick={() => deleteTrip(trip)}>
          <Trash2 size={18} />
        </IconButton>
      );
    })}
  </div>
);

const Counts = ({ trip: { pv = 0, likeCount, feedsCount = 0 } }: { trip: MyTripItem }) => (
  <ul className={styles.counts}>
    <li aria-label="浏览">
      <Eye size={14} />
      {pv}
    </li>
    <li aria-label="点赞">
      <ThumbsUp size={13} />
      {likeCount}
    </li>
    <li aria-label="评论">
      <MessageCircleMore size={13} />
      {feedsCount}
    </li>
  </ul>
);

interface CollaboratorsProps {
  trip: MyTripItem;
  onTap?: (trip: MyTripItem) => void;
}

/** The people who plan the trip with its owner. */
function Collaborators({ trip, onTap }: CollaboratorsProps) {
  const people = trip.type === tripKind.own ? trip.collaborators.filter(({ status }) => status).slice(0, 3) : [];
  if (!people.length) return null;
  return (
    <button type="button" className={styles.people} aria-label="协作者" disabled={!onTap} onClick={() => onTap?.(trip)}>
      {people.map(({ avatar }, i) => (
        <Avatar key={i} url={avatar} className={styles.avatar} />
      ))}
    </button>
  );
}
