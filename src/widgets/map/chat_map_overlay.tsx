/*
 * Two covers for the map preview, one with progress and one with a retry button. Neither keeps
 * state: the parent chooses which is seen. Progress is a fraction, so 0.42 gives a bar 42% wide
 * and a reported value of 42.
 */
import { RotateCw } from 'lucide-react';
import { Button } from '../button';
import { AppTextScaleScope } from '../text_scale_scope';
import styles from './chat_map_overlay.module.css';

/** Covers the chat-group map until there is something to see. */
export const ChatMapLoading = ({ progress }: { progress: number }) => (
  <div className={styles.overlay} style={{ backgroundImage: 'url(/images/map/chat_loading.svg)' }}>
    地图加载中...
    <div className={styles.track} role="progressbar" aria-valuenow={Math.round(progress * 100)}>
      <div className={styles.bar} style={{ width: `${progress * 100}%` }} />
    </div>
  </div>
);

/**
 * In the preview, onRetry begins a new attempt, which puts the loading cover in place of this one.
 */
export const ChatMapFailure = ({ onRetry }: { onRetry: () => void }) => (
  <div className={styles.overlay} style={{ backgroundImage: 'url(/images/map/chat_failed.svg)' }}>
    <AppTextScaleScope textScale={1}>
      <Button onClick={onRetry}>
        <RotateCw size={16} />
        重新加载
      </Button>
    </AppTextScaleScope>
  </div>
);
