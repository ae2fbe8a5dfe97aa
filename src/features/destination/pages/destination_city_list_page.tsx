import { useEffect } from 'react';
import { useErrorToasts } from '../../../navigation/error_toasts';
import { useEntry } from '../../../navigation/page_hooks';
import type { DestinationCityListArgs } from '../../../navigation/route_types';
import { useValue } from '../../../utils/notifier';
import { useLongList } from '../../../utils/use_long_list';
import { OfflineNoCacheView } from '../../../widgets/network_state';
import { PageNav } from '../../../widgets/page_nav';
import { ScrollArea } from '../../../widgets/scroll_area';
import { SearchBox } from '../../../widgets/search_box';
import { ListEnd, LoadingView, StateView } from '../../../widgets/state_view';
import { Tag } from '../../../widgets/tag';
import { type DestinationCityListNotifier, destinationCityListProvider, isCity } from '../data/city_list';
import type { DestinationCitySearchItem } from '../data/city_models';
import { openCity, openPoi } from '../widgets/destination_links';
import { PlaceCard } from '../widgets/place_card';
import { PlacesMapSection } from '../widgets/places_map';
import styles from './destination_city_list_page.module.css';

/** The cities of a destination on a map, and in a list that can be searched. */
export default function DestinationCityListPage({ countryUid, destName }: DestinationCityListArgs) {
  const cities = destinationCityListProvider(useEntry().id);
  const list = useValue(cities, state => state.list);
  const title = destName || '目的地';
  useErrorToasts(cities);
  useEffect(() => {
    cities.init(countryUid);
  }, [cities, countryUid]);
  return (
    <>
      <PageNav title={title} />
      <PlacesMapSection title={title} places={list} onOpen={open} />
      <div className={styles.sheet}>
        <Search cities={cities} />
        <ScrollArea
          className={styles.list}
          nearEnd={200}
          onRefresh={() => cities.getList()}
          onNearEnd={() => cities.getMore()}
        >
          <Cities cities={cities} />
        </ScrollArea>
      </div>
    </>
  );
}

interface Props {
  cities: DestinationCityListNotifier;
}

/** A component of its own, so that typing does not redraw the list. */
const Search = ({ cities }: Props) => (
  <SearchBox
    keyword={useValue(cities, ({ keyword }) => keyword)}
    placeholder="输入目的地"
    onChange={text => cities.updateKeyword(text)}
    onClear={() => cities.clearKeyword()}
    onSubmit={() => cities.getList()}
  />
);

/** The list shows only cities with places. The map shows all. */
function Cities({ cities }: Props) {
  const { status, error, list, gettingMore } = useValue(cities, ({ keyword, ...state }) => state);
  const listed = list.filter(({ scenicCount }) => scenicCount > 0);
  if (!listed.length && status === 'loading') return <LoadingView />;
  if (!listed.length && status === 'failed')
    return <OfflineNoCacheView error={error} text="加载目的地失败" onRefresh={() => cities.getList()} />;
  if (!listed.length) return <StateView image="/images/search_empty.svg" text="暂无信息" />;
  return (
    <>
      <CityCards cities={listed} />
      {gettingMore && <ListEnd isLoading />}
    </>
  );
}

const CityCards = ({ cities }: { cities: readonly DestinationCitySearchItem[] }) => (
  <ul className={styles.cities}>
    {useLongList(cities).map((item, i) => (
      <PlaceCard
        key={item.poiUid || item.cityUid || i}
        {...item}
        tags={<Counts {...item} />}
        onTap={() => open(item)}
      />
    ))}
  </ul>
);

const Counts = ({ scenicCount, articleCount }: DestinationCitySearchItem) => (
  <>
    <Tag>{scenicCount}个地点</Tag>
    {articleCount > 0 && <Tag>{articleCount}个攻略</Tag>}
  </>
);

const open = (item: DestinationCitySearchItem) => (isCity(item) ? openCity(item.cityUid) : openPoi(item.poiUid));
