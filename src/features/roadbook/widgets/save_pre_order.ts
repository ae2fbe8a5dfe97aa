/*
 * Saves booking pictures and PDF documents to the device and tells the user how it went. A PDF
 * takes two steps: savePdf returns where the file went, and the caller passes that address to
 * offerSavedPdf. Failures end in a toast rather than in an error for the caller to handle.
 */
import { openSavedPdf, saveToDownloads } from '../../../platform/outgoing_files';
import { contentFile, saveImageFromUrl, saveMessages } from '../../../services/content_file';
import { attempt } from '../../../utils/promises';
import { toast } from '../../../utils/toast';
import { AppActionSheet } from '../../../widgets/action_sheet';
import { outgoingDocument } from '../../itinerary/trip/data/trip_documents';

/**
 * The time in milliseconds tells apart files saved one after the other.
 */
const newName = () => `roadbook_preorder_${Date.now()}`;

/** Saves a picture to the photo album. */
export async function savePicture(address: string) {
  const outcome = await saveImageFromUrl(address, newName());
  // A cancelled save stays silent, since the user chose it; any other outcome is itself the key of
  // its message.
  if (outcome === 'saved') toast.success(saveMessages.saved);
  else if (outcome !== 'cancelled') toast.text(saveMessages[outcome]);
}

/** Saves a PDF document to the user's downloads. Returns its address there. */
export async function savePdf(name: string, address: string): Promise<string | undefined> {
  const saved = await attempt('A booking document was not saved', async () => {
    const bytes = new Uint8Array(await (await contentFile(address)).arrayBuffer());
    return saveToDownloads({
      ...outgoingDocument({ tripName: name.trim() || newName(), isSpreadsheet: false }),
      bytes,
    });
  });
  // An empty address counts as a failure too, so callers need only test whether the result is
  // truthy.
  if (!saved) toast.text(saveMessages.failed);
  return saved;
}

/** Offers to open what was just saved. */
export async function offerSavedPdf(saved: string) {
  const isWanted = await AppActionSheet.show('已保存到手机', [{ label: '立即打开', value: true }]);
  // The toast follows both an error and a falsy answer from openSavedPdf. Declining the offer
  // shows nothing.
  if (isWanted && !(await attempt('A saved document was not opened', () => openSavedPdf(saved))))
    toast.text('无法打开文件');
}
