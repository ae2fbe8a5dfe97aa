/*
 * Shows a searchable list of explanations with a button that plays what is listed. The notifier
 * passed in holds the keyword, the loading status and the lists; the page starts its loading and
 * picks one view from them. Rows and the button both work on resList, so what plays matches what
 * the user sees.
 */
import { Headphones } from 'lucide-react';
import { useLayoutEffect } from 'react';
import { useErrorToasts } from '../../../navigation/error_toasts';
import { useValue } from '../../../utils/notifier';
import { Button, FooterBar } from '../../../widgets/button';
import { OfflineNoCacheView } from '../../../widgets/network_state';
import { PageNav } from '../../../widgets/page_nav';
import { SearchBox } from '../../../widgets/search_box';
import { LoadingView, StateView } from '../../../widgets/state_view';
import { type ExplainListNotifier, explainFailure } from '../data/explain_list';
import { type ExplainSource, playAllExplains } from '../data/explain_queue';
import styles from './explain_page.module.css';
import { ExplainRows } from './explain_rows';

interface Props {
  explains: ExplainListNotifier;
  source: ExplainSource;
  /** Shown when there is nothing to hear. */
  emptyText: string;
}

/** All explanations of a journey or a destination. The user can search them and play them one after the other. */
export function ExplainPage({ explains, source, emptyText }: Props) {
  // Taking keyword out of the selected value is what keeps a keystroke from counting as a change
  // for this component.
  const { status, resList, explainList, error } = useValue(explains, ({ keyword, ...state }) => state);
  useErrorToasts(explains, explainFailure);
  // A layout effect runs before the browser paints, so loading has been started by the first
  // visible frame. Another notifier in the props starts its own loading.
  useLayoutEffect(() => {
    explains.init();
  }, [explains]);

  // Rows come first, so a reload or a failure never hides results that are already there. The
  // loading and failure views need an empty explainList as well: with 12 entries there and none in
  // resList, emptyText shows whatever the status is.
  const content = () => {
    if (resList.length) return <ExplainRows source={source} explains={resList} />;
    if (!explainList.length && status === 'loading') return <LoadingView />;
    if (!explainList.length && status === 'failed')
      return <OfflineNoCacheView error={error} onRefresh={() => explains.init()} />;
    return <StateView image="/images/no_explains.svg" text={emptyText} />;
  };
  return (
    <>
      <PageNav title="听听讲解" />
      <Search explains={explains} />
      <div className={styles.list}>{content()}</div>
      {resList.length > 0 && (
        <FooterBar>
          <Button size="l" onClick={() => playAllExplains(source, resList)}>
            <Headphones size={20} />
            播放全部
          </Button>
        </FooterBar>
      )}
    </>
  );
}

/** A component of its own, so that typing does not redraw the list. */
const Search = ({ explains }: Pick<Props, 'explains'>) => (
  <SearchBox
    keyword={useValue(explains, ({ keyword }) => keyword)}
    placeholder="搜索相关内容"
    onChange={text => explains.updateKeyword(text)}
    onClear={() => explains.clearKeyword()}
    onSubmit={() => explains.search()}
  />
);
