import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useErrorToasts } from '../../../navigation/error_toasts';
import { useWhenOnTop } from '../../../navigation/page_hooks';
import type { DestinationStrategyListArgs } from '../../../navigation/route_types';
import { animateScroll } from '../../../utils/animated_scroll';
import { type Loadable, useValue } from '../../../utils/notifier';
import { painted } from '../../../utils/promises';
import { toast } from '../../../utils/toast';
import { CardSkeletons } from '../../../widgets/card_skeletons';
import { OfflineNoCacheView } from '../../../widgets/network_state';
import { PageNav } from '../../../widgets/page_nav';
import { SearchBox } from '../../../widgets/search_box';
import { StateView } from '../../../widgets/state_view';
import { TabRow } from '../../../widgets/tab_row';
import { destinationStrategyProvider, findSection } from '../data/destination_strategy';
import { StrategySection } from '../widgets/strategy_section';
import styles from './destination_strategy_list_page.module.css';

/** The strategy of a destination: a section about the whole destination, then one for each city. */
export default function DestinationStrategyListPage({ countryUid, destName, cityUid }: DestinationStrategyListArgs) {
  const strategy = destinationStrategyProvider(countryUid);
  const { strategyList, ...loading } = useValue(strategy);
  useErrorToasts(strategy, state => (state.status === 'failed' ? '加载攻略失败，请稍候重试' : undefined));
  useWhenOnTop(() => strategy.init());

  const { list, current, jumpTo, follow } = useSections();
  const hasSections = strategyList.length > 0;
  const openCity = useEffectEvent(() => jumpTo(strategyList.findIndex(({ uid }) => uid === cityUid)));
  useEffect(() => {
    if (cityUid && hasSections) openCity();
  }, [cityUid, hasSections]);

  const search = (words: string) => {
    const found = findSection(strategyList, words);
    if (found < 0) toast.text('未找到匹配内容');
    else jumpTo(found);
  };
  return (
    <>
      <PageNav title={`${destName}攻略`} />
      <Search onSearch={search} />
      {hasSections && (
        <TabRow
          isTitle
          className={styles.bar}
          tabs={strategyList.map(({ cnName }, i) => ({ value: i, label: cnName }))}
          selected={current}
          onSelect={jumpTo}
        />
      )}
      <div ref={list} className={styles.sections} onScroll={follow}>
        {strategyList.map((section, i) => (
          <StrategySection key={section.uid || i} section={section} isCity={i > 0} />
        ))}
        {!hasSections && <NoSections {...loading} onRetry={() => strategy.init()} />}
      </div>
    </>
  );
}

/** A component of its own, so that typing does not redraw the articles. */
function Search({ onSearch }: { onSearch: (words: string) => void }) {
  const [words, setWords] = useState('');
  return (
    <SearchBox
      keyword={words}
      placeholder="搜城市/景点/美食攻略"
      onChange={setWords}
      onClear={() => setWords('')}
      onSubmit={() => words.trim() && onSearch(words.trim())}
    />
  );
}

function NoSections({ status, error, onRetry }: Loadable<never> & { onRetry: () => void }) {
  if (status === 'loading') return <CardSkeletons />;
  if (status === 'loaded') return <StateView image="/images/no_articles.svg" text="暂无攻略内容" />;
  return <OfflineNoCacheView error={error} text="暂无攻略内容" onRefresh={onRetry} />;
}

/** Scrolls to a section, and finds out which section is being read. */
function useSections() {
  const list = useRef<HTMLDivElement>(null);
  const [current, setCurrent] = useState(0);
  const isJumping = useRef(false);
  const topOf = (section: Element) => (section as HTMLElement).offsetTop - 12;

  const jumpTo = async (index: number) => {
    const [area, section] = [list.current, list.current?.children[index]];
    if (!area || !section) return;
    setCurrent(index);
    isJumping.current = true;
    await animateScroll(area, { top: topOf(section) }, { milliseconds: 350 });
    await painted(); // the browser reports the last scroll only after this
    isJumping.current = false;
  };
  const follow = () => {
    const area = list.current;
    if (!area || isJumping.current) return;
    const read = [...area.children].findLastIndex(section => topOf(section) <= area.scrollTop + 12);
    setCurrent(Math.max(0, read));
  };
  return { list, current, jumpTo, follow };
}
