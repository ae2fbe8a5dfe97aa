import { useEffect, useState } from 'react';
import { Avatar } from '../../../widgets/avatar';
import styles from './avatar_preview.module.css';

/** The user's picture. The old one stays until the new one has loaded. */
export function AvatarPreview({ url }: { url: string }) {
  const [shown, show] = useState(url);
  useEffect(() => {
    const picture = new Image();
    picture.onload = () => show(url);
    picture.src = url;
    return () => {
      picture.onload = null;
    };
  }, [url]);
  return <Avatar url={url && shown} className={styles.avatar} />;
}
