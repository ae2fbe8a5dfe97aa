import { useEffect, useState } from 'react';
import { type Loadable, useValue } from '../../../../utils/notifier';
import { Button } from '../../../../widgets/button';
import { SheetHeader, showSheet } from '../../../../widgets/dialog';
import { OfflineNoCacheView } from '../../../../widgets/network_state';
import { ListEnd, LoadingView, StateView } from '../../../../widgets/state_view';
import type { ItineraryDestCity, ItineraryDestItem } from '../../trip/data/editor_lists';
import { citiesOf, destinationCatalogueProvider } from '../data/destination_catalogue';
import { DestinationSearch } from '../data/destination_search';
import { CityTiles, DestinationPanel, regionOf } from './destination_panel';

/** Where to search: in a city of a destination, or in all of it. */
interface DestinationChoice {
  dest?: ItineraryDestItem;
  city?: ItineraryDestCity;
}

/** Lets the user choose where to search. An empty result clears the present choice; no result keeps it. */
export const chooseDestination = (present: DestinationChoice) =>
  showSheet<DestinationChoice>(close => (
    <>
      <SheetHeader title="选择目的地" onClose={close}>
        <Button look="plain" size="s" onClick={() => close({})}>
          清空选择
        </Button>
      </SheetHeader>
      <Destinations present={present} onChoose={close} />
    </>
  ));

interface Props {
  present: DestinationChoice;
  onChoose: (choice: DestinationChoice) => void;
}

function Destinations({ present, onChoose }: Props) {
  const catalogue = destinationCatalogueProvider();
  const { destList, cities } = useValue(catalogue);
  const [search] = useState(() => new DestinationSearch());
  const { found } = useValue(search);
  const [keyword, setKeyword] = useState('');
  const [region, setRegion] = useState(() => regionOf(present.dest ?? destList[0]));
  const [openUid, setOpenUid] = useState<string>();

  const shown = found ? (found.value ?? []) : destList.filter(dest => regionOf(dest) === region);
  const open = [openUid, present.dest?.uid].flatMap(uid => shown.find(dest => dest.uid === uid) ?? [])[0] ?? shown[0];
  useEffect(() => {
    if (open) catalogue.loadCities(open);
  }, [catalogue, open]);

  const type = (text: string) => {
    setKeyword(text);
    if (!text.trim()) search.search('', region);
  };
  const find = () => search.search(keyword, region);
  const change = (next: typeof region) => {
    setRegion(next);
    search.search(keyword, next);
  };
  return (
    <DestinationPanel
      region={region}
      onRegion={change}
      keyword={keyword}
      onKeyword={type}
      onSearch={find}
      notice={found && noticeOf(found, find)}
      destList={shown}
      current={open}
      onOpen={({ uid }) => setOpenUid(uid)}
    >
      {open && (
        <CityTiles
          whole={open}
          cities={citiesOf({ cities }, open)}
          marked={open.uid === present.dest?.uid ? (present.city ?? open).uid : undefined}
          onChoose={city => onChoose({ dest: destList.find(({ uid }) => uid === open.uid) ?? open, city })}
        >
          {cities.get(open.uid)?.status === 'loading' && <ListEnd isLoading />}
          {cities.get(open.uid)?.status === 'failed' && (
            <Button look="plain" size="s" onClick={() => catalogue.loadCities(open)}>
              重新加载城市
            </Button>
          )}
        </CityTiles>
      )}
    </DestinationPanel>
  );
}

function noticeOf({ status, value, error }: Loadable<readonly unknown[]>, onRefresh: () => void) {
  if (status === 'loading') return <LoadingView />;
  if (status === 'failed')
    return <OfflineNoCacheView error={error} text="搜索失败，请稍候重试" onRefresh={onRefresh} />;
  return value?.length ? undefined : <StateView text="暂无内容" />;
}
