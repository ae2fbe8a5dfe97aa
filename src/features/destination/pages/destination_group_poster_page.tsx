import { nav } from '../../../navigation/navigator';
import { useEntry } from '../../../navigation/page_hooks';
import type { DestinationGroupPosterArgs } from '../../../navigation/route_types';
import { saveImageFromUrl, saveMessages } from '../../../services/content_file';
import { toast } from '../../../utils/toast';
import { useBusy } from '../../../utils/use_busy';
import { Button, FooterBar } from '../../../widgets/button';
import { AppCachedNetworkImage } from '../../../widgets/cached_image';
import { PageNav } from '../../../widgets/page_nav';
import { LoadingView, StateView } from '../../../widgets/state_view';
import styles from './destination_group_poster_page.module.css';

/** The QR code to join a group in WeChat. */
export default function DestinationGroupPosterPage({ groupName, wxGroupQrImage }: DestinationGroupPosterArgs) {
  const image = wxGroupQrImage.trim();
  const page = useEntry();
  const [isSaving, whileSaving] = useBusy();
  const save = async () => {
    if (!image) return toast.text('群海报为空');
    const message = saveMessages[await whileSaving(saveImageFromUrl(image, `group_poster_${Date.now()}`))];
    if (message && nav.entries.includes(page)) toast.text(message);
  };
  return (
    <>
      <PageNav title={groupName || '群聊海报'} />
      <div className={styles.poster}>
        {image ? (
          <AppCachedNetworkImage
            imageUrl={image}
            fit="contain"
            className={styles.picture}
            placeholder={<LoadingView />}
            errorView={<StateView image="/images/net_err.svg" text="海报加载失败" />}
          />
        ) : (
          <StateView text="暂无群二维码海报" />
        )}
      </div>
      <FooterBar>
        <Button size="l" disabled={isSaving} onClick={save}>
          {isSaving ? '保存中...' : '保存到相册'}
        </Button>
      </FooterBar>
    </>
  );
}
