import { pickImagesOfHost } from '../platform/image_picker';

export const LimitedImagePicker = {
  /** Lets the user pick up to so many pictures; gives local paths. Fails with the code "pick_canceled" when the user leaves. */
  pickImages: async (limit: number): Promise<string[]> => (limit > 0 ? pickImagesOfHost(limit) : []),
};

export const isPickCancelled = (error: unknown) => (error as { code?: unknown } | undefined)?.code === 'pick_canceled';
