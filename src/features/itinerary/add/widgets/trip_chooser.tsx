import { Plus } from 'lucide-react';
import { useEffect, useEffectEvent, useState } from 'react';
import { refusalIn } from '../../../../network/api_exception';
import { useValue } from '../../../../utils/notifier';
import { Button, FooterBar } from '../../../../widgets/button';
import { OfflineNoCacheView } from '../../../../widgets/network_state';
import { RoundCheck } from '../../../../widgets/round_check';
import { LoadingView } from '../../../../widgets/state_view';
import { AppTextScaleScope } from '../../../../widgets/text_scale_scope';
import { dayLabel, titledDay } from '../../pick/data/place_texts';
import { TripChoice } from '../data/trip_choice';
import { type Additions, addTo, type Outcome } from './additions';
import styles from './trip_chooser.module.css';

interface Props {
  additions: Additions;
  onClose: (outcome: Outcome) => void;
}

/** The user's trips, beside them the days of the chosen one, and below what can be done there. */
export function TripChooser({ additions, onClose }: Props) {
  const [choice] = useState(() => new TripChoice());
  const state = useValue(choice);
  const load = async () => {
    const obstacle = await choice.load();
    if (obstacle) onClose(obstacle);
  };
  const open = useEffectEvent(load);
  useEffect(() => {
    open();
  }, []);

  const { status, error, dayStatus } = state;
  return (
    <AppTextScaleScope textScale={1}>
      <div className={styles.panes}>
        {status === 'loading' && <LoadingView />}
        {status === 'failed' && (
          <OfflineNoCacheView error={error} text="加载路书失败，请稍候重试" action="重新加载" onRefresh={load} />
        )}
        {status === 'loaded' && (
          <>
            <Trips choice={choice} />
            <Days choice={choice} />
          </>
        )}
      </div>
      <FooterBar>
        {additions(state).map((addition, i) => (
          <Button
            key={i}
            look={i ? 'primary' : 'secondary'}
            disabled={dayStatus === 'loading'}
            className={styles.action}
            onClick={async () => {
              const outcome = await addTo(state, addition);
              if (outcome === 'changedElsewhere') choice.chooseTrip(state.itineraryIndex);
              else if (outcome) onClose(outcome);
            }}
          >
            {i > 0 && <Plus size={18} />}
            {addition.label}
          </Button>
        ))}
      </FooterBar>
    </AppTextScaleScope>
  );
}

const Trips = ({ choice }: { choice: TripChoice }) => {
  const { itineraryList, itineraryIndex, dayExpand } = useValue(choice);
  return (
    <ul className={`${styles.trips} ${dayExpand ? styles.narrow : ''}`}>
      {itineraryList.map(({ tripUid, name }, i) => (
        <li key={tripUid ?? i}>
          <button
            type="button"
            data-lines="1"
            aria-pressed={i === itineraryIndex}
            onClick={() => i !== itineraryIndex && choice.chooseTrip(i)}
          >
            {name}
          </button>
        </li>
      ))}
    </ul>
  );
};

function Days({ choice }: { choice: TripChoice }) {
  const { itineraryList, itineraryIndex, itineraryDetail, dayStatus, dayError, dayIndex, dayExpand } = useValue(choice);
  if (dayStatus === 'loading')
    return (
      <div className={styles.missing}>
        <LoadingView />
      </div>
    );
  if (!itineraryDetail)
    return (
      <div className={styles.missing}>
        {itineraryList[itineraryIndex]?.tripUid ? (refusalIn(dayError) ?? '加载路书详情失败') : '路书信息缺失'}
        <Button look="outline" size="s" onClick={() => choice.chooseTrip(itineraryIndex)}>
          重试
        </Button>
      </div>
    );
  return (
    <ul className={styles.days}>
      {itineraryDetail.dayList.map((day, i) => (
        <li key={i}>
          <button type="button" aria-pressed={i === dayIndex} onClick={() => choice.chooseDay(i)}>
            <span data-lines="1">{dayExpand ? titledDay(day, i) : dayLabel(i)}</span>
            <RoundCheck isChecked={i === dayIndex} />
          </button>
        </li>
      ))}
    </ul>
  );
}
