import { useSyncExternalStore } from 'react';
import { onReturningToForeground } from '../platform/lifecycle';
import { today } from '../utils/calendar_day';

/** The present day. It is updated when the app comes back to the foreground. */
export const useToday = () => useSyncExternalStore(onReturningToForeground, today);
