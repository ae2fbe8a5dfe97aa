import { nav } from '../../../navigation/navigator';
import { useValue } from '../../../utils/notifier';
import { ButtonFace } from '../../../widgets/button';
import { ChatLine } from '../../../widgets/chat_line';
import { Ticker } from '../../../widgets/ticker';
import { commentPreviewProvider, noPreview, previewText } from '../data/comment_preview';
import type { DestinationPoiDetail } from '../data/poi_models';
import styles from './comment_band.module.css';

/** Shows the latest comments on a place one after the other. A tap opens all comments. */
export function CommentBand({ poi: { poiUid, cnName } }: { poi: DestinationPoiDetail }) {
  const source = commentPreviewProvider(poiUid);
  const { value: preview = noPreview } = useValue(source);
  const open = async () => {
    await nav.push('/poi/comment', { poiUid, poiName: cnName });
    source.refresh();
  };
  return (
    <button type="button" className={styles.band} onClick={open}>
      <Ticker
        key={JSON.stringify(preview.comments)}
        size={1}
        className={styles.comments}
        rows={preview.comments.map(({ avatarUrl, content }, i) => (
          <ChatLine key={i} className={styles.comment} avatar={avatarUrl} content={content} />
        ))}
      />
      <span className={styles.bar}>
        <span className={styles.words} data-lines="1">
          {previewText(preview)}
        </span>
        <ButtonFace look="secondary">{preview.hasCommented ? '查看点评' : '去点评'}</ButtonFace>
      </span>
    </button>
  );
}
