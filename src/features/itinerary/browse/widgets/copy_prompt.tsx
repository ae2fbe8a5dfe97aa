import { settings } from '../../../../config/settings';
import { nav } from '../../../../navigation/navigator';
import { Button } from '../../../../widgets/button';
import { AppCachedNetworkImage } from '../../../../widgets/cached_image';
import { DialogCard } from '../../../../widgets/dialog';
import { inPhrases } from '../../../../widgets/line_breaks';
import styles from './copy_prompt.module.css';

interface Prompt {
  title: string;
  text: string;
  confirm: string;
  refuse: string;
}

/** Asks before a copy of somebody else's trip is made. */
export const askToCopy = ({ title, text, confirm, refuse }: Prompt) =>
  nav.show<boolean>(close => (
    <DialogCard role="alertdialog" title={title}>
      <p className={styles.text}>{inPhrases(text)}</p>
      <div className={styles.picture}>
        <AppCachedNetworkImage
          imageUrl={`${settings.storageHost}/zdv/static/editbook_pop_myself.png`}
          width="100%"
          height="100%"
        />
      </div>
      <Button size="l" onClick={() => close(true)}>
        {confirm}
      </Button>
      <Button look="plain" onClick={() => close(false)}>
        {refuse}
      </Button>
    </DialogCard>
  ));

/** Asks whether to go on when editing would make a copy. */
export const confirmCopy = (author = '') =>
  askToCopy({
    title: '编辑路书',
    text: `此路书由"${author}"制作，继续编辑会自动创建副本，不会影响源路书。`,
    confirm: '开始修改',
    refuse: '稍候再说',
  });
