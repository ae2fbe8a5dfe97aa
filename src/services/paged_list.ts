import { ApiException } from '../network/api_exception';
import { type ApiResponse, offlineCode } from '../network/api_response';
import { LatestWork, type Step } from '../utils/latest_work';

/** The loaded pages of a list. */
export interface Pages<T> {
  readonly items: readonly T[];
  /** How many the server has; -1 while nobody knows. */
  readonly total: number;
  /** The last page in the list; they count from 1. */
  readonly pageNum: number;
  /** The user waits for page 1. */
  readonly loading: boolean;
  readonly loadingMore: boolean;
  /** Records without this field use the total only. */
  readonly hasMore?: boolean;
  /** Why the last page that did not come is missing. */
  readonly error?: unknown;
}

type Page<T> = Pick<ApiResponse<readonly T[]>, 'data' | 'total' | 'code'>;

/** Reads and writes the pages in a notifier's record. The notifier may change them, too. */
interface PageFields<T> {
  read: () => Pages<T>;
  write: (change: Partial<Pages<T>>) => void;
}
interface Source<T, Q> extends PageFields<T> {
  ask: (pageNum: number, query: Q) => Promise<Page<T>>;
  /** What is asked for at first, such as a filter. */
  query?: Q;
  /** Names an item, so that it never shows twice. Items move to other pages when new ones come or old ones go. */
  keyOf?: (item: T) => unknown;
}

/**
 * Loads a list page by page. A call answers true once the page is there. It answers nothing if no page was needed or a
 * newer call has replaced it. Without a live answer it fails and the list stays as it is, so the next call asks for the
 * same page again. Only an empty list is filled from a stored copy.
 */
export class PagedList<T, Q = void> {
  private readonly latest = new LatestWork();
  /** Page 1, while it is on its way. */
  private first?: Promise<true | undefined>;
  private query: Q;
  /** The query has changed, but its page 1 has not come yet: the list still shows the old items. */
  private isOutdated = false;
  /** Items were removed, so the server's next items have moved up into the last page that was loaded. */
  private hasGap = false;

  constructor(private readonly source: Source<T, Q>) {
    this.query = source.query as Q;
  }

  /** Starts the list anew, maybe with another query. */
  load(query = this.query) {
    const isSame = JSON.stringify(query) === JSON.stringify(this.query);
    if (isSame && this.first && this.source.read().loading) return this.first;
    this.query = query;
    this.isOutdated ||= !isSame;
    return this.loadFirst(true);
  }
  /** Renews page 1 and keeps the later pages. If the number of items has changed, the later pages go. */
  renew() {
    return this.first ?? this.loadFirst(this.isOutdated || !this.source.read().items.length);
  }
  /** Waits for page 1 if it is on its way. True once it is there. */
  async arrival() {
    return this.first?.catch(() => undefined);
  }
  /** Loads the next page, when there may be one. */
  async next() {
    const { read, write, ask, keyOf } = this.source;
    const { items, total, loadingMore, hasMore = isIncomplete(items, total) } = read();
    if (this.first || loadingMore) return;
    if (this.isOutdated) return this.load();
    if (!hasMore) return;
    write({ loadingMore: true });
    return this.run(async step => {
      const withPage = async (pageNum: number) => {
        const page = await step(ask(pageNum, this.query));
        if (page.code === offlineCode) throw noLiveAnswer();
        return withNextPage(read(), page, pageNum, keyOf);
      };
      const { pageNum } = read();
      let longer = this.hasGap ? await withPage(pageNum) : undefined;
      if (!longer || longer.items.length <= items.length) longer = await withPage(pageNum + 1);
      this.hasGap = false;
      write(longer);
    });
  }
  /** Removes items that the server has deleted. */
  remove(isGone: (item: T) => boolean) {
    const { read, write } = this.source;
    const { items, total } = read();
    const left = items.filter(item => !isGone(item));
    if (left.length === items.length) return;
    write({ items: left, total: total < 0 ? total : Math.max(0, total - (items.length - left.length)) });
    this.hasGap = true;
  }
  /** Drops running requests. Call it after the record was given another list, which belongs to `query`. */
  reset(query = this.query) {
    this.latest.end();
    this.first = undefined;
    this.query = query;
    this.isOutdated = false;
    this.hasGap = false;
    this.source.write({ loading: false, loadingMore: false });
  }

  private loadFirst(isNew: boolean) {
    const { read, write, ask, keyOf } = this.source;
    write({ loading: isNew, loadingMore: false });
    const first = this.run(async step => {
      const page = await step(ask(1, this.query));
      const isLive = page.code !== offlineCode;
      if (isLive || !read().items.length) {
        write(isNew ? firstPage(page) : renewed(read(), page, keyOf));
        this.isOutdated = false;
        if (read().pageNum === 1) this.hasGap = false;
      }
      if (!isLive) throw noLiveAnswer();
    }).finally(() => {
      if (this.first === first) this.first = undefined;
    });
    this.first = first;
    return first;
  }
  private async run(work: (step: Step) => Promise<void>) {
    try {
      return await this.latest.run(async step => {
        await work(step);
        return true as const;
      });
    } catch (error) {
      this.source.write({ loading: false, loadingMore: false, error });
      throw error;
    }
  }
}

const noLiveAnswer = () => new ApiException('offline_cache', { code: offlineCode });

/** Sometimes the server says 0 although there are items. Then the list goes on until a page is empty. */
const isIncomplete = ({ length }: readonly unknown[], total: number) =>
  total < 0 || length < total || (total === 0 && length > 0);

const listOf = <T>(items: readonly T[], total: number, pageNum: number): Pages<T> => ({
  items,
  total,
  pageNum,
  loading: false,
  loadingMore: false,
  hasMore: isIncomplete(items, total),
});
const firstPage = <T>({ data, total = data.length }: Page<T>) => listOf(data, total, 1);

type KeyOf<T> = Source<T, unknown>['keyOf'];

function without<T>(items: readonly T[], others: readonly T[], keyOf: KeyOf<T> = item => item) {
  const keys = new Set(others.map(keyOf).filter(Boolean));
  return items.filter(item => !keys.has(keyOf(item)));
}

function renewed<T>(shown: Pages<T>, page: Page<T>, keyOf: KeyOf<T>) {
  const first = firstPage(page);
  if (first.total !== shown.total) return first;
  const later = without(shown.items.slice(first.items.length), first.items, keyOf);
  return listOf([...first.items, ...later], first.total, shown.pageNum);
}

/** An empty page ends the list, whatever the server counts. */
function withNextPage<T>(shown: Pages<T>, { data, total = shown.total }: Page<T>, pageNum: number, keyOf: KeyOf<T>) {
  const next = listOf([...shown.items, ...without(data, shown.items, keyOf)], total, pageNum);
  if (data.length) return next;
  return shown.hasMore === undefined ? { ...next, total: shown.items.length } : { ...next, hasMore: false };
}

/** The fields of a record that hold values of a type. */
type FieldOf<S, V> = { [F in keyof S]: [V, S[F]] extends [S[F], V] ? F : never }[keyof S];
interface PageFieldNames<S, T> {
  items: FieldOf<S, readonly T[]>;
  total: FieldOf<S, number>;
  pageNum: FieldOf<S, number>;
  loading?: FieldOf<S, boolean>;
  loadingMore: FieldOf<S, boolean>;
  hasMore?: FieldOf<S, boolean>;
}

/** The pages within a record whose fields have other names. */
export function pagesIn<S, T>(
  record: { read: () => S; write: (change: Partial<S>) => void },
  names: PageFieldNames<S, T>,
): PageFields<T> {
  const fields = Object.entries(names) as [keyof Pages<T>, keyof S][];
  return {
    read: () => {
      const values = record.read();
      return Object.fromEntries(fields.map(([name, field]) => [name, values[field]])) as unknown as Pages<T>;
    },
    write: change => {
      const changed = fields.filter(([name]) => name in change);
      record.write(Object.fromEntries(changed.map(([name, field]) => [field, change[name]])) as Partial<S>);
    },
  };
}
