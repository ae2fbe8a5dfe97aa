import { useValue } from '../../../../utils/notifier';
import { AppTextScaleScope } from '../../../../widgets/text_scale_scope';
import { type ItineraryPoiSelectNotifier, showsCities } from '../data/itinerary_poi_select';
import { placeTypes } from '../data/place_texts';
import styles from './type_filter.module.css';

/** Whether the list can be filtered by type: it shows places, not cities. */
export const isFiltered = (picker: ItineraryPoiSelectNotifier['state']) =>
  !showsCities(picker) && (picker.poiList.length > 0 || picker.filterType !== undefined);

interface Props {
  picker: ItineraryPoiSelectNotifier;
  /** Lays the types out as a row or as a column. */
  className?: string;
}

/** Shows places of one type only. */
export function TypeFilter({ picker, className = '' }: Props) {
  const { filterType } = useValue(picker);
  return (
    <AppTextScaleScope>
      <div className={`${styles.types} ${className}`} role="tablist">
        {placeTypes.map(({ label, type }) => (
          <button
            key={label}
            type="button"
            role="tab"
            aria-selected={type === filterType}
            onClick={() => picker.selectType(type)}
          >
            {label}
          </button>
        ))}
      </div>
    </AppTextScaleScope>
  );
}
