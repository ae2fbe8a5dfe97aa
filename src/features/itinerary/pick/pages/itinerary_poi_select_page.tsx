import { ArrowLeftRight, ChevronRight, CirclePlus, Earth } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';
import { useErrorToasts } from '../../../../navigation/error_toasts';
import { nav } from '../../../../navigation/navigator';
import { useClose, useIsOnTop } from '../../../../navigation/page_hooks';
import { RouteErrorPage } from '../../../../navigation/route_error';
import type { ItineraryPoiSelectArgs, PoiPlaceResult } from '../../../../navigation/route_types';
import { useValue } from '../../../../utils/notifier';
import { toast } from '../../../../utils/toast';
import { OfflineNoCacheView } from '../../../../widgets/network_state';
import { PageNav } from '../../../../widgets/page_nav';
import { SearchBox } from '../../../../widgets/search_box';
import { LoadingView, StateView } from '../../../../widgets/state_view';
import { AppTextScaleScope } from '../../../../widgets/text_scale_scope';
import { itineraryEditProvider } from '../../edit/data/itinerary_edit_notifier';
import { destinationCatalogueProvider, destinationsFailed } from '../data/destination_catalogue';
import { ItineraryPoiSelectNotifier } from '../data/itinerary_poi_select';
import { chooseDestination } from '../widgets/choose_destination';
import { PickFooter } from '../widgets/pick_footer';
import { PlaceList } from '../widgets/place_list';
import { PlaceMap } from '../widgets/place_map';
import styles from './itinerary_poi_select_page.module.css';

/** The place picker. It adds the picked places to the edited trip. */
export default function ItineraryPoiSelectPage(args: ItineraryPoiSelectArgs) {
  const { editMode } = useValue(itineraryEditProvider());
  return editMode ? <Picker {...args} /> : <RouteErrorPage text="请先打开要编辑的路书" />;
}

function Picker(args: ItineraryPoiSelectArgs) {
  const close = useClose<'/itinerary/poi-select'>();
  const [picker] = useState(() => new ItineraryPoiSelectNotifier(args));
  const { mapView, keyword } = useValue(picker);
  useErrorToasts(picker);
  useErrorToasts(destinationCatalogueProvider());
  useEffect(() => {
    picker.open();
  }, [picker]);
  useQuestionWhere(picker);

  const isReplacing = picker.replaced !== undefined;
  const finish = (place: PoiPlaceResult) => {
    toast.text(isReplacing ? '替换成功' : '已加入路线');
    close(place);
  };
  const create = async () => {
    const { dayIndex, poiIndex } = picker.replaced ?? { dayIndex: picker.state.dayIndex };
    const place = await nav.push('/itinerary/poi-edit', { mode: args.mode, dayIndex, poiIndex });
    if (!place) return;
    toast.text(isReplacing ? '替换成功' : '添加成功');
    close(place);
  };
  return (
    <>
      <PageNav title={isReplacing ? '替换地点' : '添加地点'} />
      <AppTextScaleScope>
        <div className={styles.tools}>
          <Where picker={picker} />
          <button type="button" onClick={create}>
            <CirclePlus size={16} />
            创建地点
          </button>
          <button type="button" onClick={() => picker.toggleViewMode()}>
            <ArrowLeftRight size={16} />
            {mapView ? '列表' : '地图'}
          </button>
        </div>
      </AppTextScaleScope>
      <SearchBox
        keyword={keyword}
        placeholder="输入搜索内容"
        onChange={text => picker.updateKeyword(text)}
        onClear={() => picker.updateKeyword('')}
        onSubmit={() => picker.getList()}
      />
      <Content picker={picker} onDone={finish} />
    </>
  );
}

interface ContentProps {
  picker: ItineraryPoiSelectNotifier;
  onDone: (place: PoiPlaceResult) => void;
}

/** Shows the loading or failure of the destinations, because nothing can be searched without them. */
function Content({ picker, onDone }: ContentProps) {
  const { mapView } = useValue(picker);
  const { destList, status, error } = useValue(destinationCatalogueProvider());
  const retry = () => picker.open();
  if (status === 'loading') return <LoadingView />;
  if (status === 'failed') return <OfflineNoCacheView error={error} text={destinationsFailed} onRefresh={retry} />;
  if (!destList.length) return <StateView image="/images/search_empty.svg" text="暂无可用目的地" />;
  if (mapView) return <PlaceMap picker={picker} onDone={onDone} />;
  return (
    <>
      <PlaceList picker={picker} />
      <PickFooter picker={picker} onDone={onDone} />
    </>
  );
}

/** The place that is searched. A tap lets the user choose another one. */
function Where({ picker }: { picker: ItineraryPoiSelectNotifier }) {
  const { destPrimary, destSecondary } = useValue(picker);
  const { destList, status } = useValue(destinationCatalogueProvider());
  const nowhere = status === 'loading' ? '目的地加载中' : '选择目的地';
  return (
    <button type="button" className={styles.where} disabled={!destList.length} onClick={() => chooseWhere(picker)}>
      <Earth size={16} />
      <span>{destPrimary ? `${destPrimary.cnName}/${destSecondary?.cnName ?? '全部'}` : nowhere}</span>
      <ChevronRight size={16} />
    </button>
  );
}

/** Asks where to search if this is unknown. Asks only once, and only while this page is on top. */
function useQuestionWhere(picker: ItineraryPoiSelectNotifier) {
  const { mustChooseDest } = useValue(picker);
  const isOnTop = useIsOnTop();
  const wasAsked = useRef(false);
  useEffect(() => {
    if (!mustChooseDest || !isOnTop || wasAsked.current) return;
    wasAsked.current = true;
    chooseWhere(picker);
  }, [picker, mustChooseDest, isOnTop]);
}

async function chooseWhere(picker: ItineraryPoiSelectNotifier) {
  const { destPrimary, destSecondary } = picker.state;
  const choice = await chooseDestination({ dest: destPrimary, city: destSecondary });
  if (choice?.dest) picker.selectDest(choice.dest, choice.city);
  else if (choice) picker.clearDestSelection();
}
