import { Earth, RotateCcw, Route, X } from 'lucide-react';
import { type ReactNode, useEffect, useRef } from 'react';
import { useValue } from '../../../../utils/notifier';
import { overview } from '../../../../widgets/journey_tabs';
import { MapButtonColumn } from '../../../../widgets/map/map_button_column';
import { MapToggleButton } from '../../../../widgets/map/map_toggle_button';
import { AppTextScaleScope } from '../../../../widgets/text_scale_scope';
import { itineraryPrecisionPromptProvider } from '../data/trip_map';
import styles from './map_controls.module.css';
import type { TripMapView } from './trip_map';

interface ButtonsProps {
  view: TripMapView;
  onChange: (change: Partial<TripMapView>) => void;
  /** Whether hiding the names also brings the whole day into view again. */
  fitsNames?: boolean;
  /** Further buttons, below the others. */
  children?: ReactNode;
}

/** The buttons at the right edge of a trip's map. */
export function MapButtons({ view, onChange, fitsNames = false, children }: ButtonsProps) {
  const { index, showsSights, hidesNames, isSatellite, fits } = view;
  const fit = { fits: fits + 1 };
  return (
    <MapButtonColumn className={styles.buttons}>
      {index === overview ? (
        <MapToggleButton
          icon={Route}
          isActive={showsSights}
          onTap={() => onChange({ showsSights: !showsSights, ...fit })}
        >
          显示景点
        </MapToggleButton>
      ) : (
        <MapToggleButton
          icon={Route}
          isActive={hidesNames}
          onTap={() => onChange({ hidesNames: !hidesNames, ...(fitsNames && fit) })}
        >
          只看路线
        </MapToggleButton>
      )}
      <MapToggleButton icon={Earth} onTap={() => onChange({ isSatellite: !isSatellite })}>
        {isSatellite ? '普通地图' : '卫星地图'}
      </MapToggleButton>
      <MapToggleButton icon={RotateCcw} onTap={() => onChange({ ...plainView, ...fit })}>
        重置地图
      </MapToggleButton>
      {children}
    </MapButtonColumn>
  );
}
/** The options of each map at first. */
export const plainView = { isSatellite: false, showsSights: false, hidesNames: false };

/** Tells that routes are not exact. The user can close this for good. */
export function PrecisionPromptBar({ className = '' }: { className?: string }) {
  const prompt = itineraryPrecisionPromptProvider();
  if (useValue(prompt).isHidden) return null;
  return (
    <AppTextScaleScope>
      <p className={`${styles.prompt} ${className}`} data-over-map="bar">
        <span>旅游旺季路况变化快，请以导航软件实时数据为准！</span>
        <button type="button" aria-label="不再提示" onClick={() => prompt.hidePrompt()}>
          <X size={14} />
        </button>
      </p>
    </AppTextScaleScope>
  );
}

interface SelectorProps {
  days: number;
  /** Whether there are unplanned places. */
  hasUnplanned: boolean;
  selected: number;
  onSelect: (index: number) => void;
}

/** The tabs that choose what the full-screen map shows: the whole trip, a day, or the unplanned places. */
export function MapDaySelector({ days, hasUnplanned, selected, onSelect }: SelectorProps) {
  const row = useRef<HTMLDivElement>(null);
  const isOpening = useRef(true);
  useEffect(() => {
    const tab = row.current?.children[selected + 1];
    tab?.scrollIntoView({ inline: 'center', block: 'nearest', behavior: isOpening.current ? 'instant' : 'smooth' });
    isOpening.current = false;
  }, [selected]);
  const labels = [
    '总览',
    ...Array.from({ length: days }, (_, i) => `第${i + 1}天`),
    ...(hasUnplanned ? ['待规划'] : []),
  ];
  return (
    <div ref={row} className={styles.days} role="tablist">
      {labels.map((label, i) => (
        <button key={label} type="button" role="tab" aria-selected={i - 1 === selected} onClick={() => onSelect(i - 1)}>
          {label}
        </button>
      ))}
    </div>
  );
}
