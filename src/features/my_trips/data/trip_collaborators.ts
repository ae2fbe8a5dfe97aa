/*
 * Holds the collaborators of one trip as shared state, loaded from the server and shortened
 * locally once a removal has succeeded.
 */
import { fromAnswer } from '../../../services/copied_data';
import { unlessDone } from '../../../services/send_once';
import { family } from '../../../utils/notifier';
import { succeeds } from '../../../utils/promises';
import { OwnDataNotifier } from '../../auth/data/own_data_notifier';
import type { ItineraryCollaborator } from './collaborator_models';
import { type RoutebookApi, routebookApiProvider } from './routebook_api';

/** The users who can edit one of the user's trips. */
export class TripCollaboratorsNotifier extends OwnDataNotifier<readonly ItineraryCollaborator[]> {
  constructor(
    private readonly api: RoutebookApi,
    private readonly tripUid: string,
  ) {
    super();
  }

  /** Returns whether the server has removed the person. */
  async remove({ clientId }: ItineraryCollaborator): Promise<boolean> {
    const isRemoved = await succeeds('A collaborator was not removed', () =>
      unlessDone(this.api.removeItineraryCollaborator(clientId, this.tripUid), async () => {
        // The check reads the list afresh from the server, because the list held here may be out
        // of date. An empty list counts as removed too, since `every` is true for it.
        const { data } = await this.api.getItineraryCollaborators(this.tripUid);
        return data.every(each => each.clientId !== clientId);
      }),
    );
    // The person leaves the shown list at once, without another request. If nothing was loaded
    // yet, the value stays undefined.
    if (isRemoved) this.set({ value: this.state.value?.filter(each => each.clientId !== clientId) });
    return isRemoved;
  }

  protected async fetch() {
    return fromAnswer(await this.api.getItineraryCollaborators(this.tripUid));
  }
}

/**
 * The trip's uid is the key, so pages that ask for the same trip share one notifier.
 */
export const tripCollaboratorsProvider = family(
  (tripUid: string) => new TripCollaboratorsNotifier(routebookApiProvider(), tripUid),
  'drop',
);
