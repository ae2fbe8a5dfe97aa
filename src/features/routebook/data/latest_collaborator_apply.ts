/*
 * Keeps the newest request to edit a trip, for the tab that shows it. The base class decides when
 * to load and what a failure does to the state; fetch only supplies the value and whether the
 * network is poor. A second provider derives the network hint from the first.
 */
import { offlineCode } from '../../../network/api_response';
import { hasLogin } from '../../../services/stored_login';
import { provider } from '../../../utils/notifier';
import type { LatestCollaboratorApply } from './collaborator_models';
import { networkPoorOf, OwnDataNotifier } from './own_data_notifier';
import { type RoutebookApi, routebookApiProvider } from './routebook_api';

/** The newest request to edit one of the user's trips; loaded without a value when there is none. */
export class LatestCollaboratorApplyNotifier extends OwnDataNotifier<LatestCollaboratorApply | undefined> {
  constructor(private readonly api: RoutebookApi) {
    super();
  }

  protected async fetch() {
    // Without a login there is nothing to ask for, so this is a loaded, empty state and not an
    // error.
    if (!hasLogin()) return { value: undefined, isNetworkPoor: false };
    const { code, data } = await this.api.getLatestCollaboratorApply();
    // An offline answer may still carry data, which is passed on along with the hint.
    return { value: data, isNetworkPoor: code === offlineCode };
  }
}

export const latestCollaboratorApplyProvider = provider(
  () => new LatestCollaboratorApplyNotifier(routebookApiProvider()),
);
export const latestApplyNetworkPoorProvider = networkPoorOf(latestCollaboratorApplyProvider);
