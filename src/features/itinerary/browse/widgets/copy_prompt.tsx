import { settings } from '../../../../config/settings';
import { nav } from '../../../../navigation/navigator';
import { Button } from '../../../../widgets/button';
import { AppCachedNetworkImage } from '../../../../widgets/cached_image';
import { DialogCard } from '../../../../widgets/dialog';
import styles from './copy_prompt.module.css';

/** Asks whether to go on where editing makes a copy of somebody else's trip. */
export const confirmCopy = (author = '') =>
  nav.show<boolean>(close => (
    <DialogCard role="alertdialog" title="编辑路书">
      <p>此路书由"{author}"制作，继续编辑会自动创建副本，不会影响源路书。</p>
      <div className={styles.picture}>
        <AppCachedNetworkImage
          imageUrl={`${settings.storageHost}/zdv/static/editbook_pop_myself.png`}
          width="100%"
          height="100%"
        />
      </div>
      <Button size="l" onClick={() => close(true)}>
        开始修改
      </Button>
      <Button look="plain" onClick={() => close(false)}>
        稍候再说
      </Button>
    </DialogCard>
  ));
