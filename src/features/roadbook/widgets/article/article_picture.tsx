import { downloadedFile } from '../../../../services/offline_store/downloaded_media';
import { thumbnailUrl } from '../../../../utils/thumbnail_url';
import { AppCachedNetworkImage, NetworkImageBox } from '../../../../widgets/cached_image';
import { Skeleton } from '../../../../widgets/skeleton';
import styles from './article_picture.module.css';

/** The address of a picture: on the device if it is downloaded, otherwise on the server. */
export const pictureAddress = (url: string) => downloadedFile(url) ?? url;

/** The small picture on a card. */
export const CardPicture = ({ url = '' }: { url?: string }) => (
  <span className={styles.small}>
    {url.trim() && <AppCachedNetworkImage imageUrl={downloadedFile(url) ?? thumbnailUrl(url, 600)} height="100%" />}
  </span>
);

/** A picture as wide as the text. It takes the same space while it loads and when it is missing. */
export const WidePicture = ({ url }: { url: string }) => (
  <AppCachedNetworkImage
    imageUrl={pictureAddress(url)}
    className={styles.wide}
    placeholder={<Skeleton height="4rem" isStill />}
    errorView={<NetworkImageBox imageUrl="" height="4rem" />}
  />
);
