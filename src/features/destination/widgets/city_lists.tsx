import { useErrorToasts } from '../../../navigation/error_toasts';
import { useValue } from '../../../utils/notifier';
import { useLongList } from '../../../utils/use_long_list';
import { CardSkeletons } from '../../../widgets/card_skeletons';
import { OfflineNoCacheView } from '../../../widgets/network_state';
import { ListEnd, StateView } from '../../../widgets/state_view';
import { Tag } from '../../../widgets/tag';
import { ExplainRows } from '../../audio_player/widgets/explain_rows';
import type { CityList, DestinationCityDetailNotifier } from '../data/city_detail';
import type { DestinationCityPoi } from '../data/city_models';
import styles from './city_lists.module.css';
import { openPoi } from './destination_links';
import { PlaceCard } from './place_card';
import { TripCards } from './trip_cards';

interface Props {
  city: DestinationCityDetailNotifier;
}

/** The city's places of one type, and below them places nearby that are worth a visit. */
export function CityPlaces({ city, type }: Props & { type: number }) {
  const [own, near] = [city.placesOf(type), city.nearbyOf(type)];
  const [places, nearby] = [useValue(own), useValue(near)];
  useErrorToasts(own);
  useErrorToasts(near);
  const isLoading = places.loading || places.loadingMore || nearby.loading || nearby.loadingMore;
  if (!places.items.length && !nearby.items.length)
    return <NoRows city={city} list={places.errorMessage ? places : nearby} isLoading={isLoading} />;
  const mayRecommend = places.items.length > 0 && own.isComplete && (nearby.total < 0 || nearby.items.length > 0);
  return (
    <>
      <Places pois={places.items} />
      {mayRecommend && (
        <button type="button" className={styles.around} onClick={() => city.getMore()}>
          周边推荐
        </button>
      )}
      <Places pois={nearby.items} numberBefore={places.items.length} hasHeat />
      <ListEnd isLoading={isLoading} />
    </>
  );
}

interface PlacesProps {
  pois: readonly DestinationCityPoi[];
  /** The number of places in the list above. The numbers go on from there. */
  numberBefore?: number;
  /** Whether each place shows its popularity. */
  hasHeat?: boolean;
}

function Places({ pois, numberBefore = 0, hasHeat }: PlacesProps) {
  return (
    <ol className={styles.places}>
      {useLongList(pois).map((poi, i) => (
        <PlaceCard
          key={poi.poiUid || i}
          {...poi}
          number={numberBefore + i + 1}
          heat={hasHeat ? poi.hotValue : undefined}
          tags={<PlaceTags {...poi} />}
          onTap={() => poi.poiUid && openPoi(poi.poiUid)}
        />
      ))}
    </ol>
  );
}

const PlaceTags = ({ hotelStar = '', grade, labelList }: DestinationCityPoi) => (
  <>
    {hasStars(hotelStar) && <Tag tone="orange">{hotelStar}★</Tag>}
    {[...new Set([grade, ...labelList])].map(label => label && <Tag key={label}>{label}</Tag>)}
  </>
);

/** The field holds a number or a word for the hotel's class. 0 means no class. */
const hasStars = (hotelStar: string) => hotelStar.trim() !== '' && !(Number(hotelStar) <= 0);

export function CityTrips({ city }: Props) {
  const list = useValue(city.trips);
  const { items, loading, loadingMore } = list;
  useErrorToasts(city.trips);
  if (!items.length) return <NoRows city={city} list={list} />;
  return (
    <>
      <TripCards trips={items} missing="暂无路书详情" adviceTitle="推荐理由" />
      <ListEnd isLoading={loading || loadingMore} />
    </>
  );
}

export function CityExplains({ city, cityUid }: Props & { cityUid: string }) {
  const list = useValue(city.explains);
  useErrorToasts(city.explains);
  if (!list.items.length) return <NoRows city={city} list={list} />;
  const source = {
    sourceType: 'destinationCityExplain',
    idPrefix: `destination_city_${cityUid}`,
    title: '城市语音讲解',
  } as const;
  return (
    <div className={styles.explains}>
      <ExplainRows source={source} explains={list.items} />
      <ListEnd />
    </div>
  );
}

interface NoRowsProps extends Props {
  list: CityList<unknown>;
  isLoading?: boolean;
}

/** Stands directly below the tabs, because the list is much higher than the screen. */
function NoRows({ city, list, isLoading = list.loading }: NoRowsProps) {
  const { errorMessage, error } = list;
  if (isLoading) return <CardSkeletons />;
  return (
    <div className={styles.none}>
      {errorMessage ? (
        <OfflineNoCacheView error={error} text={errorMessage} onRefresh={() => city.openList()} />
      ) : (
        <StateView image="/images/search_empty.svg" text="暂无内容" />
      )}
    </div>
  );
}
