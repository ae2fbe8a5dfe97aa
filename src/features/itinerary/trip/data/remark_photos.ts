import { isUnanswered } from '../../../../network/api_exception';
import { isPickCancelled, LimitedImagePicker } from '../../../../services/limited_image_picker';
import { toast } from '../../../../utils/toast';
import { itineraryApiProvider } from './itinerary_api';

/** Lets the user pick photos for a remark. Returns their local paths, or none if the user cancels. */
export async function pickRemarkPhotos(limit: number): Promise<string[]> {
  try {
    return (await LimitedImagePicker.pickImages(limit)).slice(0, limit);
  } catch (error) {
    if (isPickCancelled(error)) return [];
    console.debug(`Photos were not picked: ${error}`);
    toast.text('选择图片失败');
    return [];
  }
}

/** Uploads the photos one after the other and reports the address of each. Stops if the server does not answer. */
export async function uploadRemarkPhotos(
  paths: readonly string[],
  onArrived: (address: string) => void,
  cancel: AbortSignal,
) {
  let hasFailed = false;
  for (const path of paths) {
    try {
      const address = await itineraryApiProvider().uploadTripRemarkImage(path, cancel);
      if (address) onArrived(address);
      else hasFailed = true;
    } catch (error) {
      if (cancel.aborted) return;
      console.debug(`A photo was not uploaded: ${error}`);
      hasFailed = true;
      if (isUnanswered(error)) break;
    }
  }
  if (hasFailed) toast.text('图片上传失败');
}
