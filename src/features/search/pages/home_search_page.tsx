import { useLayoutEffect, useRef } from 'react';
import { useErrorToasts } from '../../../navigation/error_toasts';
import { useEntry } from '../../../navigation/page_hooks';
import type { HomeSearchArgs } from '../../../navigation/route_types';
import { useValue } from '../../../utils/notifier';
import { PageNav } from '../../../widgets/page_nav';
import { ScrollArea } from '../../../widgets/scroll_area';
import { SearchBox } from '../../../widgets/search_box';
import { ListEnd, LoadingView, StateView } from '../../../widgets/state_view';
import { currentHistory, type HomeSearchNotifier, homeSearchProvider } from '../data/home_search';
import { hasFuzzyContent } from '../data/search_result';
import { SearchResults } from '../widgets/search_results';
import { Suggestions } from '../widgets/suggestions';
import styles from './home_search_page.module.css';

export default function HomeSearchPage({ destUid, keyword }: HomeSearchArgs) {
  const search = homeSearchProvider(useEntry().id);
  const state = useValue(search);
  const field = useRef<HTMLInputElement>(null);
  const list = useRef<HTMLDivElement>(null);
  useErrorToasts(search);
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
        placeholder="目的地/酒店/景点/关键词"
        onChange={text => search.updateKeyword(text)}
        onClear={() => search.clearKeyword()}
        onSubmit={() => {
          leaveBox();
          search.search();
        }}
      />
      <ScrollArea ref={list} className={styles.list} onRefresh={() => search.search()}>
        <Content
          search={search}
          onPick={picked => {
            leaveBox();
            search.searchByKeyword(picked);
          }}
        />
      </ScrollArea>
    </>
  );
}

interface ContentProps {
  search: HomeSearchNotifier;
  onPick: (keyword: string) => void;
}

function Content({ search, onPick }: ContentProps) {
  const state = useValue(search);
  const { keyword, hotKeywords = [] } = state;
  const { status, value: result } = state.result ?? {};
  const history = currentHistory(state);
  const mayComeSoon = !result && !history.length && !state.hotKeywords;

  if (status === 'loading' || mayComeSoon) return <LoadingView />;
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
      <ListEnd />
    </>
  );
}

const NothingFound = ({ keyword }: { keyword: string }) => (
  <StateView image="/images/search_empty.svg" text={keyword ? '暂无信息' : '请输入关键词'} />
);
