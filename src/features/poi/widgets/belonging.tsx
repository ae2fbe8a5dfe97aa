import { nav } from '../../../navigation/navigator';
import { Button } from '../../../widgets/button';
import { DialogCard } from '../../../widgets/dialog';
import { ListRow } from '../../../widgets/list_row';
import type { DestinationPoiDetail } from '../data/poi_models';
import styles from './belonging.module.css';

/** Offers to open the country or the city of a place. */
export async function showBelonging(poi: DestinationPoiDetail) {
  const { countryUid, cityUid, countryCnName = '' } = poi;
  const chosen = await nav.show<'country' | 'city'>(close => <Belonging poi={poi} onClose={close} />);
  if (chosen === 'country') nav.push('/destination/city-list', { countryUid, destName: countryCnName });
  if (chosen === 'city') nav.push('/destination/city-detail', { cityUid });
}

interface Props {
  poi: DestinationPoiDetail;
  onClose: (chosen?: 'country' | 'city') => void;
}

const Belonging = ({ poi, onClose }: Props) => (
  <DialogCard title="选择目的地">
    <ul className={styles.list}>
      {poi.countryUid && (
        <ListRow title={names(poi.countryCnName, poi.countryEnName)} onTap={() => onClose('country')} />
      )}
      {poi.cityUid && <ListRow title={names(poi.cityCnName, poi.cityEnName)} onTap={() => onClose('city')} />}
    </ul>
    <Button look="grey" onClick={() => onClose()}>
      关闭
    </Button>
  </DialogCard>
);

const names = (cnName = '', enName = '') => (
  <>
    <span className={styles.name}>{cnName}</span>
    {enName && <small>{enName}</small>}
  </>
);
