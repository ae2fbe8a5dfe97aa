import { pickImagesOfHost } from '../platform/image_picker';

export const LimitedImagePicker = {
  /** Lets the user pick at most `limit` pictures; gives local paths. Fails with "pick_canceled" if the user leaves. */
  pickImages: async (limit: number): Promise<string[]> => (limit > 0 ? pickImagesOfHost(limit) : []),
};

export const isPickCancelled = (error: unknown) => (error as { code?: unknown } | undefined)?.code === 'pick_canceled';
