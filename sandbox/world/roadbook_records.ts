import { picture } from '../media/addresses';
import { dateAfter } from './dates';
import { uid } from './ids';
import { found } from './lookup';
import { roadbooks } from './roadbook/roadbooks';
import type { Roadbook, Trip } from './types';
import { mainUser } from './users';

export const makeRoadbooks = (trips: ReadonlyMap<string, Trip>, now: Date): Roadbook[] =>
  roadbooks.map(({ name, subName, cover, days, startsIn, version }) => ({
    bookUid: uid('roadbook', name),
    clientId: mainUser,
    name,
    subName,
    coverImage: picture(cover, name),
    startDate: dateAfter(now, startsIn),
    dayNumber: found(trips, uid('trip', days)).dayList.length,
    type: 3,
    version,
  }));
