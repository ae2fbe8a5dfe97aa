import { Check } from 'lucide-react';
import { type ReactNode, type RefObject, useLayoutEffect, useRef } from 'react';
import { SearchBox } from '../../../../widgets/search_box';
import { StateView } from '../../../../widgets/state_view';
import { TabRow } from '../../../../widgets/tab_row';
import type { ItineraryDestCity, ItineraryDestItem } from '../../trip/data/editor_lists';
import type { EditorRegion } from '../../trip/data/itinerary_api';
import styles from './destination_panel.module.css';
import { PlacePicture } from './place_picture';

export const regionOf = (dest?: ItineraryDestItem): EditorRegion => (dest?.china ? 'cn' : 'overseas');

const regions = [
  { value: 'cn', label: '国内' },
  { value: 'overseas', label: '国外' },
] as const;

interface Props {
  region: EditorRegion;
  onRegion: (region: EditorRegion) => void;
  keyword: string;
  onKeyword: (keyword: string) => void;
  onSearch: () => void;
  /** Shown instead of the destinations. */
  notice?: ReactNode;
  destList: readonly ItineraryDestItem[];
  current: ItineraryDestItem | undefined;
  onOpen: (dest: ItineraryDestItem) => void;
  /** What the current destination offers to choose. */
  children: ReactNode;
}

/** Destinations in China or abroad on the left, and what the current one offers on the right. */
export function DestinationPanel({ region, onRegion, keyword, onKeyword, onSearch, notice, ...columns }: Props) {
  return (
    <div className={styles.panel}>
      <TabRow tabs={regions} selected={region} onSelect={onRegion} />
      <SearchBox
        keyword={keyword}
        placeholder="搜索归属地"
        onChange={onKeyword}
        onClear={() => onKeyword('')}
        onSubmit={onSearch}
      />
      {notice ??
        (columns.destList.length ? (
          <Columns {...columns} />
        ) : (
          <StateView text={region === 'cn' ? '暂无国内目的地' : '暂无国外目的地'} />
        ))}
    </div>
  );
}

function Columns({ destList, current, onOpen, children }: Pick<Props, 'destList' | 'current' | 'onOpen' | 'children'>) {
  const column = useRef<HTMLUListElement>(null);
  useShown(column, current?.uid);
  return (
    <div className={styles.columns}>
      <ul ref={column} className={styles.destinations}>
        {destList.map(dest => (
          <li key={dest.uid}>
            <button
              type="button"
              data-uid={dest.uid}
              aria-pressed={dest.uid === current?.uid}
              onClick={() => onOpen(dest)}
            >
              {dest.cnName}
            </button>
          </li>
        ))}
      </ul>
      {children}
    </div>
  );
}

interface TilesProps {
  /** The whole destination, offered before its cities. */
  whole?: ItineraryDestItem;
  cities: readonly ItineraryDestCity[];
  /** The uid of the chosen city or destination. */
  marked: string | undefined;
  /** The uid of the tile that is scrolled into view. */
  wanted?: string;
  onChoose: (city?: ItineraryDestCity) => void;
  /** Shown below the cities. */
  children?: ReactNode;
}

/** The cities of a destination with their pictures. */
export function CityTiles({ whole, cities, marked, wanted = marked, onChoose, children }: TilesProps) {
  const tiles = useRef<HTMLUListElement>(null);
  useShown(tiles, wanted);
  const cover = whole?.coverImage?.trim() || cities.find(({ coverImage }) => coverImage?.trim())?.coverImage;
  return (
    <div className={styles.offer}>
      <ul ref={tiles} className={styles.tiles}>
        {whole && <Tile of={whole} cover={cover} isMarked={marked === whole.uid} onTap={() => onChoose()} />}
        {cities.map((city, i) => (
          <Tile
            key={city.uid || i}
            of={city}
            cover={city.coverImage}
            isMarked={marked === city.uid}
            onTap={() => onChoose(city)}
          />
        ))}
      </ul>
      {children}
    </div>
  );
}

interface TileProps {
  of: { uid: string; cnName: string };
  cover: string | undefined;
  isMarked: boolean;
  onTap: () => void;
}
const Tile = ({ of: { uid, cnName }, cover, isMarked, onTap }: TileProps) => (
  <li>
    <button type="button" data-uid={uid} aria-pressed={isMarked} onClick={onTap}>
      <span className={styles.cover}>
        <PlacePicture coverImage={cover} className={styles.picture} />
        {isMarked && <Check size={26} />}
      </span>
      <span className={styles.name}>{cnName}</span>
    </button>
  </li>
);

/** Scrolls to the row or tile with this uid whenever the uid changes. */
function useShown(list: RefObject<HTMLElement | null>, uid: string | undefined) {
  const isOpening = useRef(true);
  useLayoutEffect(() => {
    const behavior = isOpening.current ? 'instant' : 'smooth';
    isOpening.current = false;
    const items = [...(list.current?.querySelectorAll<HTMLElement>('[data-uid]') ?? [])];
    items.find(item => uid && item.dataset['uid'] === uid)?.scrollIntoView({ block: 'nearest', behavior });
  }, [list, uid]);
}
