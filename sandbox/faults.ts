import { setTimeout as wait } from 'node:timers/promises';
import { failure } from './call';

/** A failure that a test asked for. */
export interface Fault {
  /** The path that fails. A `*` at the end stands for any rest. */
  path: string;
  /** Milliseconds before the answer, unless the faults end earlier. */
  delay?: number;
  /** HTTP status of the answer. */
  status?: number;
  /** Code in the body of the answer. */
  code?: number;
  msg?: string;
  /** The connection breaks without an answer. */
  cut?: boolean;
  /** The server does the work, and the connection breaks before its answer. */
  losesAnswer?: boolean;
  /** The number of requests that fail. Without it, all fail until the fault is deleted. */
  times?: number;
}

export class ConnectionCut extends Error {
  /** `hasBegun`: the answer has begun. If it has not, a browser sends the request again, and its work is done twice. */
  constructor(readonly hasBegun = false) {
    super();
  }
}

const befalls = (fault: Fault, path: string) =>
  fault.path.endsWith('*') ? path.startsWith(fault.path.slice(0, -1)) : path === fault.path;

/** The faults of one visitor. */
export class Faults {
  private all: Fault[] = [];
  private waiting = new AbortController();

  add(fault: Fault) {
    this.all.push(fault);
  }
  /** Also ends all delays, so that a test decides when an answer comes. */
  end() {
    this.all = [];
    this.waiting.abort();
    this.waiting = new AbortController();
  }

  /** Applies the first fault for this path: it waits, throws or does nothing. Answers the fault. */
  async suffer(path: string): Promise<Fault | undefined> {
    const fault = this.all.find(each => befalls(each, path));
    if (!fault) return undefined;
    if (fault.times !== undefined) {
      fault.times -= 1;
      if (fault.times <= 0) this.all.splice(this.all.indexOf(fault), 1);
    }
    if (fault.delay) await wait(fault.delay, undefined, { signal: this.waiting.signal }).catch(() => {});
    if (fault.cut) throw new ConnectionCut();
    const { status = 200, code = status === 200 ? 200 : status, msg = '服务器开小差了，请稍后再试' } = fault;
    if (status !== 200 || code !== 200) throw failure({ status, code, msg });
    return fault;
  }
}
