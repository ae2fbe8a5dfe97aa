import { useEffect, useLayoutEffect, useRef } from 'react';
import type { HomeSearchArgs } from '../../../navigation/route_types';
import { useValue } from '../../../utils/notifier';
import { toast } from '../../../utils/toast';
import { PageNav } from '../../../widgets/page_nav';
import { ScrollArea } from '../../../widgets/scroll_area';
import { Spinner } from '../../../widgets/spinner';
import { currentHistory, type HomeSearchNotifier, homeSearchProvider } from '../data/home_search';
import { hasFuzzyContent } from '../data/search_result';
import { SearchBox } from '../widgets/search_box';
import { SearchResults } from '../widgets/search_results';
import { Suggestions } from '../widgets/suggestions';
import styles from './home_search_page.module.css';

export default function HomeSearchPage({ destUid, keyword }: HomeSearchArgs) {
  const search = homeSearchProvider();
  const state = useValue(search);
  const field = useRef<HTMLInputElement>(null);
  const list = useRef<HTMLDivElement>(null);
  useMessages(search);
  // Before the first paint, so that nothing of an earlier visit flashes up.
  useLayoutEffect(() => {
    search.init({ destUid, keyword });
  }, [search, destUid, keyword]);

  const leaveBox = () => {
    field.current?.blur();
    list.current?.scrollTo(0, 0);
  };
  return (
    <>
      <PageNav title="搜索" />
      <SearchBox
        ref={field}
        keyword={state.keyword}
        onChange={text => search.updateKeyword(text)}
        onClear={() => search.clearKeyword()}
        onSubmit={() => {
          leaveBox();
          search.search();
        }}
      />
      <ScrollArea ref={list} className={styles.list} onRefresh={() => search.search()}>
        <Content
          onPick={picked => {
            leaveBox();
            search.searchByKeyword(picked);
          }}
        />
      </ScrollArea>
    </>
  );
}

function Content({ onPick }: { onPick: (keyword: string) => void }) {
  const search = homeSearchProvider();
  const state = useValue(search);
  const { loading, keyword, result, hotKeywords } = state;
  const history = currentHistory(state);

  if (loading)
    return (
      <div className={styles.loading}>
        <Spinner />
      </div>
    );
  if (!result && !history.length && !hotKeywords.length) return <NothingFound keyword={keyword.trim()} />;
  if (!result)
    return (
      <Suggestions
        history={history}
        hotKeywords={hotKeywords}
        onPick={onPick}
        onClearHistory={() => search.clearHistory()}
      />
    );
  if (result.resultType === 'fuzzy' && !hasFuzzyContent(result)) return <NothingFound keyword={keyword.trim()} />;
  return (
    <>
      <SearchResults result={result} keyword={keyword.trim()} />
      <p className={styles.end}>没有更多了～</p>
    </>
  );
}

const NothingFound = ({ keyword }: { keyword: string }) => (
  <div className={styles.nothing}>
    <img src="/images/search_empty.svg" alt="" width={180} height={150} />
    {keyword ? '暂无信息' : '请输入关键词'}
  </div>
);

/** Shows each new message of the search once. */
function useMessages(search: HomeSearchNotifier) {
  useEffect(() => {
    let last = search.state.errorMessage;
    return search.subscribe(() => {
      const { errorMessage } = search.state;
      if (errorMessage && errorMessage !== last) toast.text(errorMessage);
      last = errorMessage;
    });
  }, [search]);
}
