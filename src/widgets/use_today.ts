import { useSyncExternalStore } from 'react';
import { onReturningToForeground } from '../platform/lifecycle';
import { today } from '../utils/calendar_day';

/** The day it is now, also when the app comes back after a night. */
export const useToday = () => useSyncExternalStore(onReturningToForeground, today);
