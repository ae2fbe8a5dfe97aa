import { useEffect } from 'react';
import { useErrorToasts } from '../../../navigation/error_toasts';
import { nav } from '../../../navigation/navigator';
import { useValue } from '../../../utils/notifier';
import { toast } from '../../../utils/toast';
import {
  type GlobalAudioPlayerController,
  globalAudioPlayerControllerProvider,
  isActive,
  showFloatingEntry,
} from '../data/global_audio_player';
import { FloatingEntry } from './floating_entry';
import { PlayerSheet } from './player_sheet';

/** The part of the audio player that lies over every page: the floating disc, and the messages of failures. */
export default function GlobalAudioPlayerOverlay() {
  const controller = globalAudioPlayerControllerProvider();
  const isFloating = useValue(controller, showFloatingEntry);
  useEffect(() => {
    const { errorMessage } = controller.state; // a sound may have failed before this component was loaded
    if (errorMessage) toast.text(errorMessage);
  }, [controller]);
  useErrorToasts(controller);
  return isFloating && <FloatingEntry onTap={() => presentPlayerSheet(controller)} />;
}

/** Opens the player. Closing it ends the session, unless something still plays or loads. */
async function presentPlayerSheet(controller: GlobalAudioPlayerController) {
  if (controller.state.panelVisible) return;
  controller.openPanel();
  await nav.show(close => <PlayerSheet controller={controller} onClose={close} />, {
    transition: 'sheet',
    barrier: 'rgb(0 0 0 / 18%)',
    duration: 220,
  });
  if (isActive(controller.state)) controller.closePanel();
  else await controller.clearSession();
}
