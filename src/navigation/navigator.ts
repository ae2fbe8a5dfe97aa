import type { ReactNode } from 'react';
import { Events } from '../utils/events';
import type { Question, RouteTypes } from './route_types';

export type Path = keyof RouteTypes;
type Args<P extends Path> = RouteTypes[P]['args'];
export type Result<P extends Path> = RouteTypes[P]['result'];
/** `Optional` if all arguments may be left out, else `Required`. */
export type ByNeed<A, Optional, Required> = Partial<A> extends A ? Optional : Required;
type ArgsOf<P extends Path> = ByNeed<Args<P>, [args?: Args<P>], [args: Args<P>]>;

type Transition = 'slide' | 'none' | 'fade' | 'sheet';

export interface ShowOptions {
  transition?: Transition;
  /** Colour behind a dialog or sheet. */
  barrier?: string;
  /** Whether a tap on the barrier acts like the back button (default true). */
  dismissible?: boolean;
  /** Milliseconds in which it comes and goes. */
  duration?: number;
}

/** Makes a page's arguments from its address, which is all that links and notifications have. */
export type FromQuery<A> = (query: URLSearchParams) => A;
export type Route<A> = { build: (args: A) => ReactNode; transition?: Transition; isQuestion?: boolean } & ByNeed<
  A,
  { fromQuery?: FromQuery<A> },
  { fromQuery: FromQuery<A> }
>;
type RouteOf<P extends Path> = Route<Args<P>> & (RouteTypes[P] extends Question ? { isQuestion: true } : unknown);

export interface RouteTable {
  /** Paths that lead into the shell, in the order of its tabs. */
  tabs: readonly Path[];
  shell: ReactNode;
  notFound: ReactNode;
  pages: { [P in Path]?: RouteOf<P> };
}

/** What is kept of a page over a reload. */
export interface SavedPage {
  location: string;
  args?: unknown;
}

/** One thing on the stack: a page, or a dialog or sheet that leaves the page below visible. */
export interface Entry extends Required<ShowOptions> {
  readonly id: number;
  readonly kind: 'page' | 'popup';
  /** Path of the route table; "shell" for the tabs, '' for a page outside of the table. */
  readonly path: string;
  /** Address shown while the entry is on top. */
  readonly location: string;
  /** What a page of the route table was opened with. */
  readonly args?: unknown;
  readonly content: ReactNode;
  /** A page that promises a result closes itself through `useClose`. */
  readonly close: (result?: never) => void;
}

export interface RouteAware {
  /** Another page now lies above this page. */
  didPushNext?(): void;
  /** The pages above this page are gone. */
  didPopNext?(): void;
  /** This page was closed on its own: the user went back or has finished. Called before `didPop`. */
  didClose?(): void;
  /** This page is gone, maybe with all others because a link led to a tab. It stays drawn until its transition ends. */
  didPop?(): void;
}

type Content = (close: (result?: never) => void) => ReactNode;

let lastId = 0;

/** The app's one stack of pages, dialogs and sheets. It knows no page: the route table is handed to `start`. */
export class Navigator {
  entries: readonly Entry[] = [];
  /** The tab that shows, and the address with which each visited tab was last opened. */
  tab = '';
  tabLocations: Readonly<Record<string, string>> = {};
  /** While the app answers a tap or the back button. What opens at another time opens by itself. */
  isAnswering = false;
  private routes!: RouteTable;
  private readonly changes = new Events();
  private readonly finish = new Map<Entry, (result?: unknown) => void>();
  private readonly aware = new Map<Entry, Set<RouteAware>>();
  private readonly guards = new Map<Entry, readonly (() => void)[]>();
  private readonly keptArgs = new WeakMap<Entry, unknown>();

  /** Called once, before the first frame. Pages that a reload has closed come back, one above the other. */
  start(routes: RouteTable, location: string, closed: readonly SavedPage[] = []) {
    this.routes = routes;
    this.entries = [];
    for (const page of closed) {
      if (this.isTab(pathOf(page.location))) this.go(page.location);
      else this.update([...this.entries, this.routeEntry(page.location, page.args)]);
    }
    if (!this.entries.length) this.go(location);
  }

  get top(): Entry {
    return this.entries.at(-1) as Entry; // never empty after start
  }
  get topPage(): Entry | undefined {
    return this.entries.findLast(e => e.kind === 'page');
  }
  get canPop() {
    return this.entries.length > 1;
  }
  /** What the back button closes: the top entry, or a view that has opened within it. */
  get innermost(): unknown {
    return this.guards.get(this.top)?.at(-1) ?? this.top;
  }
  /** The address of what shows. */
  get location(): string {
    return this.top.path === 'shell' ? this.tabLocation : this.top.location;
  }
  private get tabLocation() {
    return this.tabLocations[this.tab] as string;
  }

  /** The pages that a reload brings back. Questions do not come back, as nobody waits for their answers. */
  get lasting(): SavedPage[] {
    const isLasting = ({ path }: Entry) =>
      path === 'shell' || (Object.hasOwn(this.routes.pages, path) && !this.routes.pages[path as Path]?.isQuestion);
    return this.entries.filter(isLasting).map(entry => ({
      location: entry.path === 'shell' ? this.tabLocation : entry.location,
      args: this.keptArgs.get(entry) ?? entry.args,
    }));
  }
  /** A reload opens the page with these arguments rather than those it was opened with. */
  keepArgs<P extends Path>(entry: Entry, args: Args<P>) {
    this.keptArgs.set(entry, args);
    this.changes.emit();
  }

  /** Opens a page of the route table. Resolves with the page's result, or with undefined. */
  push<P extends Path>(path: P, ...[args]: ArgsOf<P>): Promise<Result<P> | undefined> {
    return this.open(this.routeEntry(path, args)) as Promise<Result<P> | undefined>;
  }
  /** The same from an address such as /poi/detail?poiUid=3 (links, notifications). */
  pushLocation(location: string): Promise<unknown> {
    return this.open(this.routeEntry(location));
  }
  /** Puts a page of the route table in the place of the top entry. */
  replace<P extends Path>(path: P, ...[args]: ArgsOf<P>) {
    this.update([...this.entries.slice(0, -1), this.routeEntry(path, args)]);
  }
  /** Opens a page that is not in the route table. */
  pushPage<R>(page: (close: (result?: R) => void) => ReactNode, transition: Transition = 'slide') {
    return this.open(this.entry('page', '', this.location, page as Content, { transition })) as Promise<R | undefined>;
  }
  /** Opens a dialog or sheet. */
  show<R>(popup: (close: (result?: R) => void) => ReactNode, options: ShowOptions = {}) {
    const entry = this.entry('popup', '', this.location, popup as Content, { transition: 'fade', ...options });
    return this.open(entry) as Promise<R | undefined>;
  }
  /** Replaces the whole stack; a tab's path keeps the shell with all its tabs. */
  go(location: string) {
    const path = pathOf(location);
    if (!this.isTab(path)) return this.update([this.routeEntry(location)]);
    this.tab = path;
    this.tabLocations = { ...this.tabLocations, [path]: location };
    const shell =
      this.entries.find(e => e.path === 'shell') ??
      this.entry('page', 'shell', location, () => this.routes.shell, { transition: 'none' });
    this.update([shell]);
  }
  /** Closes the top entry. */
  pop() {
    this.top.close();
  }
  popUntil(test: (entry: Entry) => boolean) {
    let count = this.entries.length;
    while (count > 1 && !test(this.entries[count - 1] as Entry)) count--;
    this.update(this.entries.slice(0, count));
  }
  /** Call this when the user has done something that the app answers now. */
  answer() {
    this.isAnswering = true;
    setTimeout(() => {
      this.isAnswering = false;
    });
  }
  /** What the system's back button does; false when there is nothing to close and the app should leave. */
  back(): boolean {
    const guard = this.guards.get(this.top)?.at(-1);
    if (!guard && !this.canPop) return false;
    this.answer();
    if (guard) guard();
    else this.pop();
    return true;
  }
  /** Whether no other page lies above the entry. Dialogs and sheets cover nothing. */
  isOnTop(entry: Entry) {
    return this.entries.findLast(e => e === entry || e.kind === 'page') === entry;
  }
  isTab(path: string) {
    return (this.routes.tabs as readonly string[]).includes(path);
  }
  knows(path: string) {
    return this.isTab(path) || Object.hasOwn(this.routes.pages, path);
  }

  /** The back button calls `onBack` and does not close the entry, until the returned function is called. */
  guard(entry: Entry, onBack: () => void) {
    this.guards.set(entry, [...(this.guards.get(entry) ?? []), onBack]);
    this.changes.emit();
    return () => {
      const others = this.guards.get(entry)?.filter(guard => guard !== onBack);
      if (!others) return;
      if (others.length) this.guards.set(entry, others);
      else this.guards.delete(entry);
      this.changes.emit();
    };
  }
  isGuarded(entry: Entry) {
    return this.guards.has(entry);
  }
  observe(entry: Entry, page: RouteAware) {
    const pages = this.aware.get(entry) ?? new Set();
    this.aware.set(entry, pages.add(page));
    return () => {
      pages.delete(page);
    };
  }
  subscribe = (listener: () => void) => this.changes.listen(listener);
  getEntries = () => this.entries;
  getTab = () => this.tab;

  private entry(
    kind: Entry['kind'],
    path: string,
    location: string,
    content: Content,
    options: ShowOptions & { args?: unknown },
  ): Entry {
    const close = (result?: unknown) => {
      const isOnly = !this.canPop;
      if (!this.entries.includes(entry) || (isOnly && path === 'shell')) return;
      for (const page of this.aware.get(entry) ?? []) page.didClose?.();
      if (isOnly)
        this.go(this.routes.tabs[0] as string); // a page opened by a link has nothing below
      else
        this.update(
          this.entries.filter(e => e !== entry),
          result,
        );
    };
    const entry: Entry = {
      transition: 'slide',
      barrier: 'var(--shade)',
      dismissible: true,
      duration: 350,
      ...options,
      id: ++lastId,
      kind,
      path,
      location,
      close,
      content: content(close),
    };
    return entry;
  }

  private routeEntry(location: string, given?: unknown): Entry {
    const path = pathOf(location);
    if (!Object.hasOwn(this.routes.pages, path))
      return this.entry('page', path, location, () => this.routes.notFound, {});
    const route = this.routes.pages[path as Path] as Route<unknown>;
    const args = given ?? route.fromQuery?.(queryOf(location)) ?? {};
    return this.entry('page', path, location, () => route.build(args), {
      transition: route.transition ?? 'slide',
      args,
    });
  }

  private open(entry: Entry) {
    return new Promise(resolve => {
      this.finish.set(entry, resolve);
      this.update([...this.entries, entry]);
    });
  }

  private update(next: readonly Entry[], result?: unknown) {
    const before = this.entries;
    const was = this.topPage;
    this.entries = next;
    for (const gone of before.filter(e => !next.includes(e))) {
      for (const page of this.aware.get(gone) ?? []) page.didPop?.();
      this.finish.get(gone)?.(result);
      for (const map of [this.finish, this.aware, this.guards]) map.delete(gone);
    }
    // Pages learn of the pages above them, not of dialogs and sheets.
    const is = this.topPage;
    if (was && is && was !== is) {
      if (next.includes(was)) for (const page of this.aware.get(was) ?? []) page.didPushNext?.();
      else if (before.includes(is)) for (const page of this.aware.get(is) ?? []) page.didPopNext?.();
    }
    this.changes.emit();
  }
}

// Addresses may come from outside, so a broken one must not throw as `new URL` would.
export function pathOf(location: string) {
  return location.split(/[?#]/, 1)[0]?.replace(/\/$/, '') || '/'; // some sites add a slash to each path
}
export function queryOf(location: string) {
  return new URLSearchParams(/^[^?#]*\?([^#]*)/.exec(location)?.[1]);
}

export const nav = new Navigator();
