import { Notifier, provider } from '../../../utils/notifier';
import { StorageUtil } from '../../../utils/storage_util';

/** The text sizes. The device stores the index in this list. */
export const textSizeLevels = ['normal', 'large', 'extraLarge'] as const;
export type AppTextSizeLevel = (typeof textSizeLevels)[number];

export interface DisplaySettingsState {
  textSizeLevel: AppTextSizeLevel;
}

export class DisplaySettingsNotifier extends Notifier<DisplaySettingsState> {
  constructor() {
    super({ textSizeLevel: readTextSizeLevel() });
  }

  /** Changes the text size at once. If it cannot be stored, the old size returns and the result is false. */
  async setTextSizeLevel(textSizeLevel: AppTextSizeLevel): Promise<boolean> {
    const before = this.state;
    this.set({ textSizeLevel });
    const isStored = await StorageUtil.setInt('app_text_size_level', textSizeLevels.indexOf(textSizeLevel));
    if (!isStored) this.set(before);
    return isStored;
  }
}

export const displaySettingsProvider = provider(() => new DisplaySettingsNotifier());

function readTextSizeLevel(): AppTextSizeLevel {
  const stored = StorageUtil.getInt('app_text_size_level');
  if (stored !== undefined) return textSizeLevels[stored] ?? 'normal';
  // An older setting knew only "large for elderly users".
  return StorageUtil.getBool('elder_mode_enabled') ? 'extraLarge' : 'normal';
}

/** The factor for the size of texts on a screen of this width. */
export function resolveAppTextScale(level: AppTextSizeLevel, screenWidth: number): number {
  const largest = screenWidth <= 320 ? 1.08 : screenWidth <= 375 ? 1.12 : 1.2;
  return { normal: 1, large: (largest + 1) / 2, extraLarge: largest }[level];
}
