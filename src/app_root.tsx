import { type CSSProperties, lazy, Suspense, useEffect, useSyncExternalStore } from 'react';
import styles from './app_root.module.css';
import {
  type AppTextSizeLevel,
  displaySettingsProvider,
  resolveAppTextScale,
  textSizeLevels,
} from './features/profile/data/display_settings';
import { StackView } from './navigation/stack_view';
import { onLeavingForeground } from './platform/lifecycle';
import { RestoreCoordinator } from './services/restore_coordinator';
import { useValue } from './utils/notifier';
import { insist } from './utils/promises';
import { appWidth } from './utils/rpx';
import { ToastHost } from './widgets/toast_host';

const GlobalAudioPlayerOverlay = lazy(() =>
  insist(() => import('./features/audio_player/widgets/global_audio_player_overlay')),
);

/** Everything on the screen: the stack of pages, and what lies above all of them. */
export function AppRoot() {
  const { textSizeLevel } = useValue(displaySettingsProvider());
  const width = useSyncExternalStore(onResize, appWidth);
  useEffect(() => onLeavingForeground(() => RestoreCoordinator.instance.schedulePersistActiveSnapshot()), []);

  const scales = {
    '--text-scale': resolveAppTextScale(textSizeLevel, width),
    '--text-scale-damped': resolveAppTextScale(oneLevelBelow(textSizeLevel), width),
  };
  return (
    <div className={styles.app} data-text-scale="" style={scales as CSSProperties}>
      <StackView />
      <Suspense>
        <GlobalAudioPlayerOverlay />
      </Suspense>
      <ToastHost />
    </div>
  );
}

const oneLevelBelow = (level: AppTextSizeLevel) =>
  textSizeLevels[Math.max(0, textSizeLevels.indexOf(level) - 1)] ?? 'normal';

function onResize(listener: () => void) {
  addEventListener('resize', listener);
  return () => removeEventListener('resize', listener);
}
