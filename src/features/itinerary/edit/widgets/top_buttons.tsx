/*
 * Places the back and save buttons over the map. Going back is left to the caller, while saving
 * hands the shared trip editor to saveAndGoOn, which also decides where the user goes next.
 */
import { Button } from '../../../../widgets/button';
import { BackNavItem } from '../../../../widgets/page_nav';
import { saveAndGoOn } from './saving';
import styles from './top_buttons.module.css';
import { useTripEditor } from './trip_editor';

/** The buttons over the map that go back and save. */
export function TopButtons({ onBack }: { onBack: () => void }) {
  const editor = useTripEditor();
  return (
    <div className={styles.row} data-over-map="bar">
      <div className={styles.back}>
        <BackNavItem onTap={onBack} />
      </div>
      <Button className={styles.save} onClick={() => saveAndGoOn(editor)}>
        保存
      </Button>
    </div>
  );
}
