import { downloadedFile } from '../../../../services/offline_store/downloaded_media';
import { thumbnailUrl } from '../../../../utils/thumbnail_url';
import { AppCachedNetworkImage, NetworkImageBox } from '../../../../widgets/cached_image';
import { Skeleton } from '../../../../widgets/skeleton';
import styles from './article_picture.module.css';

/** Where a picture of an article comes from: a downloaded one from the device. */
export const pictureAddress = (url: string) => downloadedFile(url) ?? url;

/** The small picture on a card. */
export const CardPicture = ({ url = '' }: { url?: string }) => (
  <span className={styles.small}>
    {url.trim() && <AppCachedNetworkImage imageUrl={downloadedFile(url) ?? thumbnailUrl(url, 600)} height="100%" />}
  </span>
);

/** A picture as wide as the text; its place is kept while it loads, and when it is missing. */
export const WidePicture = ({ url }: { url: string }) => (
  <AppCachedNetworkImage
    imageUrl={pictureAddress(url)}
    className={styles.wide}
    placeholder={<Skeleton height="4rem" isStill />}
    errorView={<NetworkImageBox imageUrl="" height="4rem" />}
  />
);
