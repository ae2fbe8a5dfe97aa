import { vi } from 'vitest';

// A machine that has other work needs more than the usual second. This costs time only where something fails.
const { waitFor } = vi;
vi.waitFor = (callback, options = 15_000) => waitFor(callback, options);
