import { Check } from 'lucide-react';
import { useState } from 'react';
import type { RoadbookLuggageArgs } from '../../../navigation/route_types';
import { PageNav } from '../../../widgets/page_nav';
import { RoadbookLuggageCheckoutStorage } from '../data/luggage';
import styles from './roadbook_luggage_checkout_page.module.css';

/** The packing list of a roadbook. The user ticks off what is packed. */
export default function RoadbookLuggageCheckoutPage({ bookUid, packingList }: RoadbookLuggageArgs) {
  const names = packingList.map(({ name }) => name);
  const [isPacked, setPacked] = useState(() => RoadbookLuggageCheckoutStorage.load(bookUid, names));
  const toggle = (index: number) => {
    const next = isPacked.with(index, !isPacked[index]);
    setPacked(next);
    RoadbookLuggageCheckoutStorage.save(bookUid, names, next);
  };
  return (
    <>
      <PageNav title="物品核算单" />
      <ul className={styles.list}>
        {packingList.map(({ name, remark }, i) => (
          <li key={i}>
            <button type="button" aria-pressed={isPacked[i]} className={styles.item} onClick={() => toggle(i)}>
              <span className={styles.box}>
                <Check size={12} strokeWidth={4} />
              </span>
              <span className={styles.text}>
                <strong>{name}</strong>
                {remark?.trim() && <span className={styles.remark}>{remark.trim()}</span>}
              </span>
            </button>
          </li>
        ))}
      </ul>
    </>
  );
}
