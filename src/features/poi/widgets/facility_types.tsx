import {
  BedDouble,
  Fuel,
  Landmark,
  type LucideIcon,
  PlugZap,
  ShoppingBag,
  SquareParking,
  Toilet,
  Utensils,
} from 'lucide-react';
import { AppTextScaleScope } from '../../../widgets/text_scale_scope';
import { facilityTypes } from '../data/around';
import styles from './facility_types.module.css';

const icons: Readonly<Record<(typeof facilityTypes)[number]['type'], LucideIcon>> = {
  1: Landmark,
  2: BedDouble,
  3: Utensils,
  6: ShoppingBag,
  100: Fuel,
  101: PlugZap,
  102: Toilet,
  104: SquareParking,
};

interface Props {
  selected: number;
  onSelect: (type: number) => void;
}

/** Lets the user choose which kind of facility to search for. */
export const FacilityTypes = ({ selected, onSelect }: Props) => (
  <AppTextScaleScope>
    <div className={styles.types}>
      {facilityTypes.map(({ type, label }) => {
        const Icon = icons[type];
        return (
          <button key={type} type="button" aria-pressed={type === selected} onClick={() => onSelect(type)}>
            <span className={styles.icon}>
              <Icon size={13} strokeWidth={2} />
            </span>
            {label}
          </button>
        );
      })}
    </div>
  </AppTextScaleScope>
);
