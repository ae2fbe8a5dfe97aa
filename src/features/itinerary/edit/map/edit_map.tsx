import { Maximize2 } from 'lucide-react';
import { type CSSProperties, useDeferredValue, useMemo, useState } from 'react';
import { nav } from '../../../../navigation/navigator';
import { useRouteAware } from '../../../../navigation/page_hooks';
import { useValue } from '../../../../utils/notifier';
import { itineraryPrecisionPromptProvider } from '../../trip/data/trip_map';
import { PrecisionPromptBar, plainView } from '../../trip/map/map_controls';
import { TripMap } from '../../trip/map/trip_map';
import { TripMapPage } from '../../trip/map/trip_map_page';
import { red } from '../../trip/map/trip_markers';
import { type TripEditor, useTripEditor } from '../widgets/trip_editor';
import styles from './edit_map.module.css';
import { editMapData, mapIndexOf } from './edit_map_data';

const look = { loopColor: red, mostNumbered: 80 };
const fullLook = { ...look, mostNumbered: Number.POSITIVE_INFINITY };

/** The trip on a map that lies behind the sheet. It follows the day that the editor shows. */
export function EditMap() {
  // A change shows in the sheet first, then on the map.
  const { trip, day, sheet } = useDeferredValue(useLastSeen(useTripEditor()));
  const { tripUid, dayList, planPoiList } = trip;
  const data = useMemo(() => editMapData(trip), [dayList, planPoiList]);
  const selected = mapIndexOf(trip, day);
  const [view, setView] = useState({ ...plainView, index: selected, fits: 0, selected });
  const followEditor = () => setView({ ...view, index: selected, selected });
  if (view.selected !== selected) followEditor();
  useRouteAware({ didPopNext: followEditor });
  const { isHidden: isPromptHidden } = useValue(itineraryPrecisionPromptProvider());
  if (!sheet) return <div className={styles.map} />;

  const covered = sheet.height - sheet.top;
  return (
    <div className={styles.map} style={{ '--map-covered': `${covered}px` } as CSSProperties}>
      <TripMap
        {...{ tripUid, data, view, look }}
        covers={`${covered} ${isPromptHidden}`}
        onOpenDay={index => setView({ ...view, index })}
      />
    </div>
  );
}

/** The editor as it was when the map was last visible. A high sheet hides the map, which then draws nothing. */
function useLastSeen(editor: TripEditor): TripEditor {
  const [seen, setSeen] = useState(editor);
  const isSeen = !editor.sheet?.isHigh;
  if (isSeen && seen !== editor) setSeen(editor);
  return isSeen ? editor : seen;
}

/** The controls that move with the upper edge of the sheet. */
export function EditMapControls() {
  const { trip, day } = useTripEditor();
  const expand = () => {
    const { tripUid, name, dayList } = trip;
    const start = { ...plainView, index: mapIndexOf(trip, day), fits: 0 };
    nav.pushPage<void>(
      close => (
        <TripMapPage
          className={styles.page}
          title={name || '行程地图'}
          tripUid={tripUid}
          data={editMapData(trip)}
          days={dayList.length}
          start={start}
          look={fullLook}
          onClose={close}
        />
      ),
      'none',
    );
  };
  return (
    <div className={styles.controls}>
      <button type="button" className={styles.expand} aria-label="展开地图" data-over-map="column" onClick={expand}>
        <Maximize2 size={17} />
      </button>
      <PrecisionPromptBar className={styles.prompt} />
    </div>
  );
}
