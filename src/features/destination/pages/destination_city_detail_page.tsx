import { useEffect, useRef, useState } from 'react';
import { useErrorToasts } from '../../../navigation/error_toasts';
import { nav } from '../../../navigation/navigator';
import { useEntry } from '../../../navigation/page_hooks';
import type { DestinationCityDetailArgs } from '../../../navigation/route_types';
import { scrollTopOf } from '../../../utils/animated_scroll';
import { useValue } from '../../../utils/notifier';
import { toast } from '../../../utils/toast';
import { Button } from '../../../widgets/button';
import { ListRow } from '../../../widgets/list_row';
import { MapButtonColumn } from '../../../widgets/map/map_button_column';
import { OfflineNoCacheView } from '../../../widgets/network_state';
import { PageNav } from '../../../widgets/page_nav';
import { ScrollArea } from '../../../widgets/scroll_area';
import { shareMiniProgram } from '../../../widgets/share_sheet';
import { StateView } from '../../../widgets/state_view';
import { TabRow } from '../../../widgets/tab_row';
import {
  type DestinationCityDetailNotifier,
  destinationCityDetailProvider,
  isPlaceType,
  tabsOf,
} from '../data/city_detail';
import type { DestinationCityDetail, DestinationCityPoi } from '../data/city_models';
import { CityExplains, CityPlaces, CityTrips } from '../widgets/city_lists';
import { CitySkeleton } from '../widgets/city_skeleton';
import { openPoi } from '../widgets/destination_links';
import { PlacesMapSection } from '../widgets/places_map';
import styles from './destination_city_detail_page.module.css';

/** A city: its places on a map and in lists, its trips, and its explanations. */
export default function DestinationCityDetailPage({ cityUid, type }: DestinationCityDetailArgs) {
  const city = destinationCityDetailProvider(useEntry().id);
  const { status, error, detail, currentType } = useValue(city);
  const scroller = useRef<HTMLDivElement>(null);
  const list = useRef<HTMLDivElement>(null);
  useErrorToasts(city, state => (state.status === 'failed' ? '加载城市详情失败' : undefined));
  useEffect(() => {
    city.init(cityUid, type);
  }, [city, cityUid, type]);

  if (!detail)
    return (
      <>
        <PageNav title="城市详情" />
        {!cityUid && <StateView image="/images/search_empty.svg" text="暂无内容" />}
        {cityUid && status === 'loading' && <CitySkeleton />}
        {status === 'offline' && <OfflineNoCacheView error={error} onRefresh={() => city.init(cityUid, type)} />}
        {status === 'failed' && (
          <OfflineNoCacheView error={error} text="加载城市详情失败" onRefresh={() => city.init(cityUid, type)} />
        )}
      </>
    );
  const tabs = tabsOf(detail).map(({ type, label }) => ({ value: type as number, label }));
  const openTab = (selected: number) => {
    city.changeType(selected);
    const [area, start] = [scroller.current, list.current];
    // If the user has scrolled down in the old list, the new list starts at its top.
    const pinnedTabs = start?.previousElementSibling?.clientHeight ?? 0;
    if (area && start) area.scrollTop = Math.min(area.scrollTop, scrollTopOf(start, area) - pinnedTabs);
  };
  return (
    <>
      <PageNav title={detail.cnName || '城市详情'} showShare onShare={() => share(detail)} />
      <ScrollArea ref={scroller} className={styles.content} nearEnd={200} onNearEnd={() => city.getMore()}>
        <CityMap city={city} detail={detail} />
        <Intro detail={detail} />
        {tabs.length > 0 && <TabRow className={styles.tabs} tabs={tabs} selected={currentType} onSelect={openTab} />}
        <div ref={list} className={styles.list}>
          {isPlaceType(currentType) && <CityPlaces key={currentType} city={city} type={currentType} />}
          {currentType === -1 && <CityExplains city={city} cityUid={cityUid} />}
          {currentType === -2 && <CityTrips city={city} />}
        </div>
      </ScrollArea>
    </>
  );
}

interface CityProps {
  city: DestinationCityDetailNotifier;
  detail: DestinationCityDetail;
}

/** The map shows the places of the open tab. For a tab without places, it keeps those of the tab before. */
function CityMap({ city, detail }: CityProps) {
  const { currentType } = useValue(city);
  const [type, setType] = useState(currentType);
  if (isPlaceType(currentType) && currentType !== type) setType(currentType);
  const types = tabsOf(detail).filter(tab => isPlaceType(tab.type));
  return (
    <PlacesMapSection
      title={detail.cnName || '城市详情'}
      places={useMappedPlaces(city, type)}
      onOpen={({ poiUid }) => openPoi(poiUid)}
    >
      {types.length > 1 && (
        <MapButtonColumn className={styles.types}>
          {types.map(({ type, label }) => (
            <button key={type} type="button" aria-pressed={type === currentType} onClick={() => city.changeType(type)}>
              {label}
            </button>
          ))}
        </MapButtonColumn>
      )}
    </PlacesMapSection>
  );
}

/** The places of the old type stay until the new ones are loaded. */
function useMappedPlaces(city: DestinationCityDetailNotifier, type: number): readonly DestinationCityPoi[] {
  const places = useValue(city.placesOf(type));
  const nearby = useValue(city.nearbyOf(type));
  const [shown, setShown] = useState({ own: places.items, near: nearby.items });
  const isWaiting = places.loading && !places.items.length;
  if (!isWaiting && (shown.own !== places.items || shown.near !== nearby.items))
    setShown({ own: places.items, near: nearby.items });
  return [...shown.own, ...shown.near];
}

function Intro({ detail }: { detail: DestinationCityDetail }) {
  const { cityUid, countryUid, cnName, enName, sketch, articleList, articleCount } = detail;
  const openStrategy = () => {
    if (countryUid) nav.push('/destination/strategy', { countryUid, destName: cnName, cityUid });
  };
  return (
    <section className={styles.intro}>
      <h2>
        {cnName} <small>{enName}</small>
      </h2>
      {sketch && <p>{sketch}</p>}
      {articleList.length > 0 && (
        <div className={styles.articles}>
          <ol>
            {articleList.slice(0, 3).map(({ uid, name }, i) => (
              <ListRow
                key={uid || i}
                icon={
                  <span className={styles.rank} data-text-scale="fixed">
                    {i + 1}
                  </span>
                }
                title={name}
                isOneLine
                onTap={() => uid && nav.push('/roadbook/article', { articleUid: uid })}
              />
            ))}
          </ol>
          {articleCount > 3 && (
            <Button look="plain" size="s" className={styles.more} onClick={openStrategy}>
              更多攻略
            </Button>
          )}
        </div>
      )}
    </section>
  );
}

function share({ cityUid, cnName, enName = '', sketch = '', imageList }: DestinationCityDetail) {
  if (!cityUid) return toast.text('分享信息不完整');
  return shareMiniProgram({
    title: `${cnName} ${enName}`.trim() || '城市详情',
    description: sketch,
    path: `/subPackage/pages/city/city?fromShare=true&uid=${encodeURIComponent(cityUid)}`,
    thumbUrl: imageList[0],
  });
}
