import type { User, World } from './types';

/** The roadbooks prepared for a user, the latest start first. */
export const myRoadbooks = (world: World, viewer: User) =>
  [...world.roadbooks.values()]
    .filter(({ clientId }) => clientId === viewer.clientId)
    .sort((a, b) => b.startDate.localeCompare(a.startDate))
    .map(({ clientId: _, ...book }) => book);
