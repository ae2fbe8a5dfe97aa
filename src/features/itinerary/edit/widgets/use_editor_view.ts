import { type RefObject, useEffectEvent, useLayoutEffect, useState } from 'react';
import type { TripDetail } from '../../trip/data/trip_models';
import { selectedPlaces, shownDay } from '../data/selection';
import { stopsOf } from '../data/stop_changes';
import { scrollToDayPlace } from './day_place';
import type { DayPlace, TripEditor } from './trip_editor';

const none: ReadonlySet<number> = new Set();

/** Which day shows, at what place, and which of its stops are selected. */
export function useEditorView(trip: TripDetail, initialDay: number, scroller: RefObject<HTMLElement | null>) {
  const [opened, setOpened] = useState<{ dayIndex: number; at: DayPlace }>({ dayIndex: initialDay, at: 'top' });
  const [selected, setSelected] = useState(none);
  const day = shownDay(trip, opened.dayIndex);

  const scroll = useEffectEvent((isCurrent: () => boolean) => {
    if (scroller.current) scrollToDayPlace(scroller.current, stopsOf(trip, day) ?? [], opened.at, isCurrent);
  });
  useLayoutEffect(() => {
    let isCurrent = true;
    scroll(() => isCurrent);
    return () => {
      isCurrent = false;
    };
  }, [opened]);

  const view: Pick<TripEditor, 'day' | 'openDay' | 'selection' | 'isSelected' | 'toggleStop' | 'clearSelection'> = {
    day,
    openDay: (dayIndex, at = 'top') => {
      setOpened({ dayIndex, at });
      setSelected(none);
    },
    selection: selectedPlaces(trip, day, selected),
    isSelected: ({ editId }) => editId !== undefined && selected.has(editId),
    toggleStop: ({ editId }) => {
      if (editId === undefined) return;
      setSelected(last => new Set(last.has(editId) ? [...last].filter(id => id !== editId) : [...last, editId]));
    },
    clearSelection: () => setSelected(none),
  };
  return view;
}
