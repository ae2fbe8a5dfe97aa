import { TransportError } from './transport';

/** The one error of server calls; its message is meant for the user. */
export class ApiException extends Error {
  override readonly name = 'ApiException';
  /** HTTP status, when an answer arrived. */
  readonly status?: number;
  /** The envelope's code, when the server reported the failure there. */
  readonly code?: number;
  readonly error?: TransportError;

  constructor(message: string, details: { status?: number; code?: number; error?: TransportError } = {}) {
    super(message);
    this.status = details.status;
    this.code = details.code;
    this.error = details.error;
  }

  override toString() {
    return `ApiException(status=${this.status ?? 'unknown'}, code=${this.code ?? 'unknown'}, message=${this.message})`;
  }
}

/** The message when the server refuses a request without a word. */
export const noReason = '请求失败';

/** Some messages are empty, or the text of a crash. Those for people are in Chinese. */
const isForPeople = (message: string) =>
  /\p{Script=Han}/u.test(message) && !/exception|java\.|arraycopy|nullpointer/i.test(message);
const toldBy = (error: unknown) =>
  error instanceof ApiException && isForPeople(error.message) ? error.message.trim() : undefined;

/** What the user is told of a failure. */
export const messageFor = (error: unknown, otherwise: string) => toldBy(error) ?? otherwise;

/** The reason that the server gives the user for refusing a request. */
export const refusalIn = (error: unknown) =>
  hasRefusalCode(error) && error.message !== noReason ? toldBy(error) : undefined;
const hasRefusalCode = (error: unknown): error is ApiException =>
  error instanceof ApiException && error.code !== undefined;

/** True if no answer came at all. Then further requests would fail, too. */
export const isUnanswered = (error: unknown) => error instanceof ApiException && error.status === undefined;

/** Whether the caller itself gave the request up: such a failure is never answered from a stored copy. */
export function isCancellation(error: unknown): boolean {
  const cause = error instanceof ApiException ? error.error : error;
  return cause instanceof TransportError && cause.kind === 'cancel';
}

/** Whether the server no longer accepts the login, or wants one. */
export function isLoginRefused(error: unknown): boolean {
  return error instanceof ApiException && (error.status === 401 || error.code === 401);
}

/** Whether the server has said no. After any other failure it may have done the work. */
export const isRefused = (error: unknown) => hasRefusalCode(error) || isLoginRefused(error);
