import { toldElsewhere } from '../../../navigation/error_toasts';
import { withLoadingToast } from '../../../navigation/loading_toast';
import { files } from '../../../platform/files';
import { pickMedia } from '../../../platform/media_picker';
import { toast } from '../../../utils/toast';
import { AppActionSheet } from '../../../widgets/action_sheet';
import { whileLoggedIn } from '../../auth/widgets/log_in_first';
import { profileEditProvider } from '../data/profile_edit';

const largest = 30 * 1024 * 1024;

/** Lets the user take or choose a picture, and makes it the user's avatar. */
export async function changeAvatar() {
  const source = await AppActionSheet.show(undefined, [
    { label: '拍照', value: 'camera' },
    { label: '从手机相册选择', value: 'gallery' },
  ]);
  const path = source && (await pick(source === 'camera'));
  if (!path) return;
  const size = (await files.read(path))?.size ?? 0;
  if (size > largest) return toast.text('头像大小超30M');
  const profile = profileEditProvider();
  const upload = () =>
    toldElsewhere(profile, withLoadingToast(profile.uploadAvatar(path), '上传中'), ({ message }) => message);
  if (await whileLoggedIn(upload)) toast.success('修改成功');
}

async function pick(fromCamera: boolean) {
  try {
    const [path] = await pickMedia({ limit: 1, fromCamera, quality: 85, maxSide: 1600 });
    return path;
  } catch (error) {
    console.debug(`No picture was picked: ${error}`);
    return toast.text('选择图片失败');
  }
}
