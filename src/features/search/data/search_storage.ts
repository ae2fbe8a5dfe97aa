import { searchesKey } from '../../../services/stored_login';
import { objectOf, tryParseJson } from '../../../utils/json';
import { StorageUtil } from '../../../utils/storage_util';

/** The keywords of each scope (a destination, or all), newest first. */
export type SearchHistory = ReadonlyMap<string, readonly string[]>;

const longest = 10;

export const SearchStorage = {
  getHistory(): SearchHistory {
    const stored = objectOf(tryParseJson(StorageUtil.getString(searchesKey)));
    return new Map(
      Object.entries(stored).flatMap(([scope, keywords]) =>
        Array.isArray(keywords) ? [[scope, keywords.map(String)]] : [],
      ),
    );
  },
  async setHistory(history: SearchHistory) {
    await StorageUtil.setString(searchesKey, JSON.stringify(Object.fromEntries(history)));
  },
};

export function withKeyword(history: SearchHistory, scope: string, keyword: string): SearchHistory {
  const others = (history.get(scope) ?? []).filter(each => each !== keyword);
  return new Map(history).set(scope, [keyword, ...others].slice(0, longest));
}
