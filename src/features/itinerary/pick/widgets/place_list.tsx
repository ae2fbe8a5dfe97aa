/*
 * Draws the picker's state as a scrolling list and turns taps and scrolling into calls on the
 * picker. The components keep nothing themselves: they read the state with useValue, so the effect
 * of a call comes back as a new state. Content settles the cases with nothing to list first, then
 * draws the found rows and below them the recommended ones.
 */
import type { ReactNode } from 'react';
import { useValue } from '../../../../utils/notifier';
import { OfflineNoCacheView } from '../../../../widgets/network_state';
import { ScrollArea } from '../../../../widgets/scroll_area';
import { ListEnd, LoadingView, StateView } from '../../../../widgets/state_view';
import type { ItineraryPoiSearchItem } from '../../trip/data/editor_lists';
import {
  emptinessOf,
  type ItineraryPoiSelectNotifier,
  isTyped,
  recommendedRows,
  showsCities,
} from '../data/itinerary_poi_select';
import { openCity } from './place_links';
import styles from './place_list.module.css';
import { CityRow, PlaceRow } from './place_rows';
import { isFiltered, TypeFilter } from './type_filter';

interface Props {
  picker: ItineraryPoiSelectNotifier;
}

/** The found places as a list, to pick them there. */
export function PlaceList({ picker }: Props) {
  // The filter stands outside the scroll area and is shown even for an empty list while a type is
  // chosen, so a type that finds nothing can still be changed.
  const state = useValue(picker);
  return (
    <>
      {isFiltered(state) && <TypeFilter picker={picker} className={styles.types} />}
      <ScrollArea
        className={styles.list}
        nearEnd={200}
        onRefresh={() => picker.getList()}
        onNearEnd={() => picker.getMore()}
      >
        <Content picker={picker} />
      </ScrollArea>
    </>
  );
}

function Content({ picker }: Props) {
  const state = useValue(picker);
  const { poiList, selectedList, error } = state;
  const emptiness = emptinessOf(state);
  if (emptiness === 'loading') return <LoadingView />;
  if (emptiness === 'failed')
    return (
      <OfflineNoCacheView
        error={error}
        text="加载失败，请稍候重试"
        action="重新加载"
        onRefresh={() => picker.retry()}
      />
    );
  // Loading and failure have returned above, so this is a finished or not yet started search
  // without rows.
  if (emptiness) return <StateView image="/images/search_empty.svg" text={nothingFound(state)} />;

  // The number relies on selectedList holding the same row objects: the third pick has index 2 and
  // shows 3, and a row that is not picked gives -1 + 1 = 0. A copy of a row would look unpicked.
  const rowOf = (row: ItineraryPoiSearchItem, i: number) =>
    row.isCity ? (
      <CityRow key={i} row={row} onTap={() => openCity(picker, row)} />
    ) : (
      <PlaceRow
        key={i}
        row={row}
        number={selectedList.indexOf(row) + 1}
        isOnly={picker.replaced !== undefined}
        onPick={() => picker.toggleSelection(row)}
      />
    );
  const isMore = state.gettingMore || (state.gettingMoreRecommend && !isTyped(state));
  return (
    <>
      <ul className={styles.rows}>{poiList.map(rowOf)}</ul>
      {mayRecommend(state) && (
        <button type="button" className={styles.around} onClick={() => picker.getMore()}>
          周边推荐
        </button>
      )}
      <ul className={styles.rows}>{recommendedRows(state).map(rowOf)}</ul>
      {isMore && <ListEnd isLoading />}
    </>
  );
}

type State = ItineraryPoiSelectNotifier['state'];

export const nothingFound = (state: State): ReactNode =>
  state.searched && isTyped(state) ? (
    '搜索不到内容，换个词试试吧~'
  ) : (
    <>
      选择目的地或输入内容
      <br />
      点击右上角创建地点可以创建自己的地点
    </>
  );

/**
 * Recommendations wait until the found places are complete: with 20 of 30 loaded the button is
 * hidden, with 30 of 30 it may appear. A negative recommendTotal lets it show before there are any
 * rows, while a total of 0 without rows hides it.
 */
const mayRecommend = (state: State) =>
  !isTyped(state) &&
  !showsCities(state) &&
  state.searched &&
  state.poiList.length >= state.total &&
  (state.recommendTotal < 0 || state.recommendPoiList.length > 0);
