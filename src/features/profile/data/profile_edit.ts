import { isRefused, messageFor } from '../../../network/api_exception';
import { changeStoredUser, currentOwnerKey, storedNickname, storedUser } from '../../../services/stored_login';
import { objectOf, textOf } from '../../../utils/json';
import { Notifier, provider } from '../../../utils/notifier';
import { withBothAvatars } from '../../auth/data/login_payload';
import { profileProvider } from './profile';
import { type ProfileApi, profileApiProvider } from './profile_api';

interface ProfileEditState {
  uploading: boolean;
  saving: boolean;
  /** The reason why the last change failed. */
  message?: string;
}

/** Changes the user's name and picture. The server always needs both, so the unchanged one is sent, too. */
export class ProfileEditNotifier extends Notifier<ProfileEditState> {
  /** Changes run one after the other, because each one needs the result of the one before. */
  private lastChange: Promise<unknown> = Promise.resolve();

  constructor(
    private readonly api: ProfileApi,
    private readonly onChanged: () => unknown,
  ) {
    super({ uploading: false, saving: false });
  }

  /** Returns true if the server and the device have stored the name. */
  async updateNickName(nickName: string): Promise<boolean> {
    if (this.state.saving) return false;
    this.set({ saving: true, message: undefined });
    const message = await failureOf(this.change({ nickName }), '修改失败，请稍候重试');
    this.set({ saving: false, message });
    return !message;
  }
  /** Uploads a picture from the device and makes it the user's picture. */
  async uploadAvatar(path: string): Promise<boolean> {
    if (this.state.uploading) return false;
    this.set({ uploading: true, message: undefined });
    const message = await failureOf(this.upload(path), '上传失败，请稍候重试');
    this.set({ uploading: false, message });
    return !message;
  }

  private async upload(path: string) {
    const owner = currentOwnerKey();
    const avatarUrl = await this.api.uploadAvatar(path);
    if (!avatarUrl) throw new Error('The server gave no address');
    await this.change({ avatarUrl }, owner);
  }
  private change(fields: Partial<Person>, owner = currentOwnerKey()) {
    const ensureSameUser = () => {
      if (currentOwnerKey() !== owner) throw new Error('Somebody else is logged in');
    };
    const work = this.lastChange.then(async () => {
      ensureSameUser();
      const { avatarUrl, nickName } = { ...personNow(), ...fields };
      const unheard = storedUser()?.['unheard'];
      await changeStoredUser({ unheard: { avatarUrl, nickName } });
      try {
        if (!(await this.api.editUserInfo(avatarUrl, nickName))) throw refusal;
      } catch (error) {
        if (currentOwnerKey() === owner && (error === refusal || isRefused(error))) await changeStoredUser({ unheard });
        throw error;
      }
      ensureSameUser();
      await this.api.updateCachedUserInfo(avatarUrl, nickName);
      this.onChanged();
    });
    this.lastChange = work.catch(() => {});
    return work;
  }
}

interface Person {
  avatarUrl: string;
  nickName: string;
}
const refusal = new Error('The server refused the change');

/** The user's present name and picture. The server may have the values of a change without an answer, so they count. */
function personNow(): Person {
  const user = withBothAvatars(storedUser() ?? {});
  const unheard = objectOf(user['unheard']);
  return {
    avatarUrl: textOf(unheard['avatarUrl']) ?? textOf(user['avatarUrl']) ?? '',
    nickName: textOf(unheard['nickName']) ?? storedNickname(),
  };
}

/** The message after a failure, or nothing after a success. */
async function failureOf(work: Promise<unknown>, otherwise: string): Promise<string | undefined> {
  try {
    await work;
    return undefined;
  } catch (error) {
    console.debug(`The profile was not changed: ${error}`);
    return messageFor(error, otherwise);
  }
}

export const profileEditProvider = provider(
  () => new ProfileEditNotifier(profileApiProvider(), () => profileProvider().refresh()),
);
