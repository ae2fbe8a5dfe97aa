import type { ApiResponse } from '../network/api_response';

/** What an API class answers; the code -1 marks a stored copy. */
export const answer = <T>(data: T, { code = 200, total }: { code?: number; total?: number } = {}): ApiResponse<T> => ({
  code,
  data,
  total,
  raw: undefined,
});

/** What becomes of a call without a network. */
export const offline = async (): Promise<never> => {
  throw new Error('offline');
};

/** An answer that comes, or fails, when the test says so. */
export function later<T>() {
  let give!: (value: T) => void;
  let fail!: (error: unknown) => void;
  const promise = new Promise<T>((resolve, reject) => {
    give = resolve;
    fail = reject;
  });
  return { promise, give, fail };
}
