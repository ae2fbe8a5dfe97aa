/** The device did not keep what it was given, most likely because it is full. */
export class NotStoredError extends Error {
  override readonly name = 'NotStoredError';

  static async unless(isStored: Promise<boolean>) {
    if (!(await isStored)) throw new NotStoredError('The device did not store the change');
  }
}
