import { Faults } from './faults';
import type { Upload } from './uploads';
import type { World } from './world/types';
import { createWorld } from './world/world';

export interface SeenRequest {
  method: string;
  path: string;
  /** Whether it came through the prefix of the overseas host. */
  overseas: boolean;
  query: unknown;
  body: unknown;
  headers: Record<string, unknown>;
}

/** All that the sandbox remembers for one world: its data and what was done in it. */
export interface Visitor {
  world: World;
  /** Tokens that may only bind a phone number. */
  bindTokens: Set<string>;
  /** The last SMS code by phone number. */
  smsCodes: Map<string, string>;
  uploads: Map<string, Upload>;
  faults: Faults;
  requests: SeenRequest[];
}

const maxVisitors = 40;
const visitors = new Map<string, Visitor>();

function newVisitor(): Visitor {
  return {
    world: createWorld(),
    bindTokens: new Set(),
    smsCodes: new Map(),
    uploads: new Map(),
    faults: new Faults(),
    requests: [],
  };
}

/** The visitor of this name; the empty name is the common one, which is never dropped. */
export function visitorNamed(name: string): Visitor {
  const visitor = visitors.get(name) ?? newVisitor();
  // Putting it last again makes the first entry the one unused for longest.
  visitors.delete(name);
  visitors.set(name, visitor);
  if (visitors.size > maxVisitors) {
    const oldest = [...visitors.keys()].find(key => key !== '');
    if (oldest !== undefined) visitors.delete(oldest);
  }
  return visitor;
}
