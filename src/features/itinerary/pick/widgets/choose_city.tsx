import { useState } from 'react';
import { showSheet } from '../../../../widgets/dialog';
import { StateView } from '../../../../widgets/state_view';
import type { ItineraryDestItem } from '../../trip/data/editor_lists';
import type { PlaceForm } from '../data/place_form';
import { CityTiles, DestinationPanel, regionOf } from './destination_panel';

type City = Pick<PlaceForm, 'cityUid' | 'cityName' | 'countryUid'>;

interface Props {
  destList: readonly ItineraryDestItem[];
  present: City;
}

/** Lets the user say in which city a place lies. Resolves with nothing if the user closes the sheet. */
export const chooseCity = (props: Props) =>
  showSheet<City>(close => <Cities {...props} onChoose={close} />, { title: '选择目的地' });

function Cities({ destList, present, onChoose }: Props & { onChoose: (city: City) => void }) {
  const [initial] = useState(
    () =>
      destList.find(({ uid }) => uid === present.countryUid) ??
      destList.find(({ cityInfo }) => cityInfo.some(({ uid }) => uid === present.cityUid)),
  );
  const [region, setRegion] = useState(() => regionOf(initial ?? destList.find(({ china }) => !china) ?? destList[0]));
  const [keyword, setKeyword] = useState('');
  const [{ dest, cityUid, isNowhere }, setFound] = useState<Found>({ dest: initial, cityUid: present.cityUid });
  const shown = destList.filter(dest => regionOf(dest) === region);
  const current = shown.find(each => each === dest) ?? shown.find(each => each === initial) ?? shown[0];
  return (
    <DestinationPanel
      region={region}
      onRegion={next => {
        setRegion(next);
        setKeyword('');
        setFound({});
      }}
      keyword={keyword}
      onKeyword={text => {
        setKeyword(text);
        setFound({ dest: current });
      }}
      onSearch={() => setFound(keyword.trim() ? findCity(shown, keyword.trim()) : { dest: current })}
      notice={isNowhere && <StateView text="暂无内容" />}
      destList={shown}
      current={current}
      onOpen={dest => setFound({ dest })}
    >
      {current?.cityInfo.length ? (
        <CityTiles
          cities={current.cityInfo}
          marked={present.cityUid}
          wanted={cityUid}
          onChoose={city => onChoose({ cityUid: city?.uid, cityName: city?.cnName, countryUid: current.uid })}
        />
      ) : (
        <StateView text="请先选择左侧目的地" />
      )}
    </DestinationPanel>
  );
}

interface Found {
  dest?: ItineraryDestItem;
  /** The city of the destination that has this name. */
  cityUid?: string;
  isNowhere?: boolean;
}

/** The first destination that has this name, or that has a city with this name. */
function findCity(destList: readonly ItineraryDestItem[], name: string): Found {
  for (const dest of destList) {
    const city = dest.cityInfo.find(({ cnName }) => cnName.includes(name));
    if (dest.cnName.includes(name)) return { dest };
    if (city) return { dest, cityUid: city.uid };
  }
  return { isNowhere: true };
}
