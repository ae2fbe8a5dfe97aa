import { ImageOff } from 'lucide-react';
import { type CSSProperties, type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { useIsOnTop } from '../navigation/page_hooks';
import { onReturningToForeground } from '../platform/lifecycle';
import styles from './cached_image.module.css';
import { displayedImages, useAppImage } from './image_source';

interface Size {
  /** Numbers are pixels, texts any CSS length. */
  width?: number | string;
  height?: number | string;
}

interface Props extends Size {
  /** A web address, or the path of a file on the device. */
  imageUrl: string;
  fit?: CSSProperties['objectFit'];
  /** Shown while the picture loads. */
  placeholder?: ReactNode;
  /** Shown when it cannot be loaded. */
  errorView?: ReactNode;
  /** Sizes may also come from a class. */
  className?: string;
  alt?: string;
}

/** A picture of the server or of the device. A new address starts a new picture. */
export const AppCachedNetworkImage = (props: Props) => <Picture key={props.imageUrl} {...props} />;

/** Milliseconds; the same time as in the style. */
const fading = 200;
/** Milliseconds after a failure, when the picture is loaded again. */
const secondTries = [3000, 12_000, 48_000, 192_000];

function Picture({ imageUrl, width, height, fit = 'cover', placeholder, errorView, className = '', alt = '' }: Props) {
  const source = useAppImage(imageUrl);
  // A picture seen before comes back at once, without a placeholder flashing up.
  const [isKnown] = useState(() => displayedImages.has(imageUrl));
  const [status, setStatus] = useState<'loading' | 'arrived' | 'shown' | 'failed'>('loading');

  // A timer ends the fading. A cached picture may be loaded before the fading starts, and then no event comes.
  useEffect(() => {
    if (status !== 'arrived') return;
    const timer = setTimeout(() => setStatus('shown'), fading);
    return () => clearTimeout(timer);
  }, [status]);

  const hasFailed = status === 'failed' || source.status === 'failed';
  const retry = status === 'failed' && source.value && (
    <AskAgain address={source.value} onArrived={() => setStatus('loading')} />
  );
  if (hasFailed && !errorView) return retry;
  return (
    <div
      className={`${styles.frame} ${status === 'arrived' ? styles.arrived : ''} ${className}`}
      style={{ width, height }}
    >
      {retry}
      {hasFailed && errorView}
      {!hasFailed && !isKnown && status !== 'shown' && placeholder}
      {!hasFailed && source.value && (
        <img
          src={source.value}
          alt={alt}
          className={isKnown || status !== 'loading' ? styles.picture : `${styles.picture} ${styles.hidden}`}
          style={{ objectFit: fit }}
          loading={isKnown ? 'eager' : 'lazy'}
          decoding={isKnown ? 'sync' : 'async'}
          draggable={false}
          onLoad={() => {
            displayedImages.remember(imageUrl);
            setStatus(isKnown ? 'shown' : 'arrived');
          }}
          onError={() => setStatus('failed')}
        />
      )}
    </div>
  );
}

interface AskAgainProps {
  address: string;
  onArrived: () => void;
}

/**
 * On a bad network some pictures fail, and the browser never loads them again by itself. A covered page does not ask, and
 * begins anew when it shows again.
 */
function AskAgain({ address, onArrived }: AskAgainProps) {
  const isOnTop = useIsOnTop();
  const arrive = useEffectEvent(onArrived);
  useEffect(() => {
    if (!isOnTop) return;
    const picture = new Image();
    picture.onload = () => arrive();
    const ask = () => {
      picture.src = address;
    };
    const timers = secondTries.map(delay => setTimeout(ask, delay));
    const unlisten = onReturningToForeground(ask); // for example from the sign-in page of a hotel's network
    addEventListener('online', ask);
    return () => {
      picture.onload = null;
      for (const timer of timers) clearTimeout(timer);
      unlisten();
      removeEventListener('online', ask);
    };
  }, [address, isOnTop]);
  return null;
}

interface BoxProps extends Size {
  imageUrl: string;
  /** Sizes may also come from a class. */
  className?: string;
  /** What lies over the picture, whatever the text size. */
  children?: ReactNode;
}

/** A picture in a grey box, with a sign in it where there is no picture. */
export function NetworkImageBox({ imageUrl, width, height, className = '', children }: BoxProps) {
  const fallback = (
    <div className={styles.fallback}>
      <ImageOff size={22} strokeWidth={1.5} />
    </div>
  );
  return (
    <div className={`${styles.box} ${className}`} style={{ width, height }} data-text-scale="fixed">
      {imageUrl ? (
        <AppCachedNetworkImage imageUrl={imageUrl} width="100%" height="100%" errorView={fallback} />
      ) : (
        fallback
      )}
      {children}
    </div>
  );
}
