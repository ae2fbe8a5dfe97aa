/*
 * Renders the opened player: the title, a slider for the position, the playback buttons and the
 * queue. Each part selects just the fields it needs from the controller, so the frequent position
 * updates concern the slider and not the whole sheet. Taps go to the controller and come back as
 * new state; the one value kept here is the position under the user's finger. Closing merely calls
 * onClose, and the code that opened the sheet decides what happens to the session.
 */
import { Pause, Play, SkipBack, SkipForward } from 'lucide-react';
import { type ReactNode, type RefObject, useEffect, useRef, useState } from 'react';
import { animateScroll, scrollTopOf } from '../../../utils/animated_scroll';
import { useValue } from '../../../utils/notifier';
import { twoDigits } from '../../../utils/two_digits';
import { SheetHeader } from '../../../widgets/dialog';
import { ExplainRow } from '../../../widgets/explain_row';
import { ProgressSlider } from '../../../widgets/progress_slider';
import { SectionTitle } from '../../../widgets/section_title';
import { type GlobalAudioPlayerController, hasNext, hasPrevious } from '../data/global_audio_player';
import styles from './player_sheet.module.css';

interface Props {
  controller: GlobalAudioPlayerController;
  onClose: () => void;
}

export function PlayerSheet({ controller, onClose }: Props) {
  const title = useValue(controller, state => state.currentItem?.title ?? '');
  return (
    <div className={styles.sheet} role="dialog" aria-label="audio_player_sheet">
      <div className={styles.handle} />
      <SheetHeader title={`正在播放·${title}`} onClose={onClose} />
      <Progress controller={controller} />
      <Controls controller={controller} />
      <Queue controller={controller} />
    </div>
  );
}

function Progress({ controller }: Pick<Props, 'controller'>) {
  const { position, duration } = useValue(controller, ({ position, duration }) => ({ position, duration }));
  // Undefined means that nobody is dragging. While a value is set, it hides the position reported
  // by the player, so playback cannot pull the slider away from the finger.
  const [dragged, setDragged] = useState<number>();
  // The operator has to be ?? because 0 is a real position: dragging to the start at 42000 must
  // show 0, while || would show 42000.
  const shown = dragged ?? position;
  const seek = (to: number) => {
    setDragged(undefined);
    controller.seek(to);
  };
  return (
    <div className={styles.progress}>
      <ProgressSlider position={shown} duration={duration} onDrag={setDragged} onRelease={seek} />
      <div className={styles.times}>
        <time>{formatDuration(shown)}</time>
        <time>{formatDuration(duration)}</time>
      </div>
    </div>
  );
}

function Controls({ controller }: Pick<Props, 'controller'>) {
  // At either end of the queue the matching button is disabled. A single item has index 0 and no
  // next one, so both are.
  const { playing, isFirst, isLast } = useValue(controller, state => ({
    playing: state.playing,
    isFirst: !hasPrevious(state),
    isLast: !hasNext(state),
  }));
  const PlayIcon = playing ? Pause : Play;
  const round = (label: string, icon: ReactNode, disabled: boolean, onTap: () => void) => (
    <button type="button" className={styles.round} aria-label={label} disabled={disabled} onClick={onTap}>
      {icon}
    </button>
  );
  return (
    <div className={styles.controls}>
      {round('上一首', <SkipBack size={24} fill="currentColor" />, isFirst, () => controller.playPrevious())}
      <button
        type="button"
        className={styles.play}
        aria-label={playing ? '暂停' : '播放'}
        onClick={() => controller.togglePlayPause()}
      >
        <PlayIcon size={30} fill="currentColor" />
      </button>
      {round('下一首', <SkipForward size={24} fill="currentColor" />, isLast, () => controller.playNext())}
    </div>
  );
}

/**
 * Rows are matched to the current item by id, which relies on ids being unique within the queue. A
 * paused item stays marked as current but no longer as playing.
 */
function Queue({ controller }: Pick<Props, 'controller'>) {
  const { queue, currentIndex, currentItem, playing } = useValue(
    controller,
    ({ queue, currentIndex, currentItem, playing }) => ({ queue, currentIndex, currentItem, playing }),
  );
  const list = useRef<HTMLOListElement>(null);
  useKeepInView(list, currentIndex, queue.length);
  return (
    <>
      <div className={styles.queueHeader}>
        <SectionTitle trailing={`${queue.length} 首`}>播放列表</SectionTitle>
      </div>
      <ol ref={list} className={styles.queue}>
        {queue.map((item, index) => (
          <li key={item.id}>
            <ExplainRow
              number={index + 1}
              title={item.title}
              isCurrent={item.id === currentItem?.id}
              isPlaying={item.id === currentItem?.id && playing}
              onTap={() => controller.playAt(index)}
            />
          </li>
        ))}
      </ol>
    </>
  );
}

/** Keeps the current row at the top of the list: without a movement at first, then with a smooth scroll. */
function useKeepInView(list: RefObject<HTMLElement | null>, index: number, length: number) {
  const isFirst = useRef(true);
  // The length is a dependency because a new queue may start at the same index as the old one, and
  // its list has to be scrolled too.
  useEffect(() => {
    const row = list.current?.children[index];
    // Without a current item the index is -1 and no row is found. Returning here leaves isFirst
    // true, so the first row that does appear is still jumped to without an animation.
    if (!list.current || !row) return;
    const top = scrollTopOf(row, list.current);
    if (isFirst.current) list.current.scrollTop = top;
    else animateScroll(list.current, { top }, { milliseconds: 260, curve: 'cubic-bezier(.215,.61,.355,1)' });
    isFirst.current = false;
  }, [list, index, length]);
}

/** Minutes and seconds. An hour shows as 60 minutes. */
function formatDuration(milliseconds: number) {
  // Fractions are cut off, not rounded: 3725500 becomes 3725 seconds, then 62 minutes and 5
  // seconds.
  const seconds = Math.trunc(milliseconds / 1000);
  return [seconds / 60, seconds % 60].map(part => twoDigits(Math.trunc(part))).join(':');
}
