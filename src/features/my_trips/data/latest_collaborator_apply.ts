import { type CopiedData, fromAnswer } from '../../../services/copied_data';
import { hasLogin } from '../../../services/stored_login';
import { provider } from '../../../utils/notifier';
import { OwnDataNotifier } from '../../auth/data/own_data_notifier';
import type { LatestCollaboratorApply } from './collaborator_models';
import { type RoutebookApi, routebookApiProvider } from './routebook_api';

/** The newest application to edit one of the user's trips. If there is none, it is loaded without a value. */
export class LatestCollaboratorApplyNotifier extends OwnDataNotifier<LatestCollaboratorApply | undefined> {
  constructor(private readonly api: RoutebookApi) {
    super();
  }

  protected async fetch(): Promise<CopiedData<LatestCollaboratorApply | undefined>> {
    return hasLogin()
      ? fromAnswer(await this.api.getLatestCollaboratorApply())
      : { status: 'loaded', isNetworkPoor: false };
  }
}

export const latestCollaboratorApplyProvider = provider(
  () => new LatestCollaboratorApplyNotifier(routebookApiProvider()),
);
