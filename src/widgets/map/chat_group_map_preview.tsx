import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { iconSize } from '../../platform/map/icon';
import type { ChatGroupDestination } from '../../services/chat_group';
import { type AppMapController, type AppMapCoordinate, type AppMapMarker, mapIcons } from './app_map';
import { AppMapView } from './app_map_view';
import styles from './chat_group_map_preview.module.css';
import { useChatLines } from './chat_lines';
import { ChatMapFailure, ChatMapLoading } from './chat_map_overlay';
import { chatMarkers, crowdCenter, wholeMarkerCenter } from './chat_markers';
import { StillMapView } from './still_map_view';

interface Props {
  /** Keep the same list until its data changes: a new one starts the chat lines anew. */
  destinations: readonly ChatGroupDestination[];
  /** Shows a picture that is one large button. Otherwise the user can move the map and tap destinations. */
  previewMode: boolean;
  onTap?: () => void;
  onDestinationTap?: (index: number) => void;
  selectedIndex?: number;
  /** The state of the page's own request for the destinations. */
  loading: boolean;
  loadFailed: boolean;
  /** Loads the destinations again; while its promise is pending the preview shows that it loads. */
  onRetry?: () => unknown;
  /** Covers the map with the progress or a button to try again, until there is something to see. */
  loadOverlayEnabled: boolean;
}

/** One attempt at showing the map; a retry begins the next, with a new map. */
interface Attempt {
  number: number;
  isRetrying: boolean;
  map: 'starting' | 'created' | 'loaded';
  hasFailed: boolean;
  /** Once the map has shown something, it is not covered again while the page loads. */
  hasShown: boolean;
}
const firstAttempt: Attempt = { number: 0, isRetrying: false, map: 'starting', hasFailed: false, hasShown: false };
const mapProgress = { starting: 0, created: 0.72, loaded: 0.86 };
const longestLoading = 60_000;

const europe = { latitude: 51.380544, longitude: 12.255512 };

/** A map of the destinations with active chat groups. Each has its name and the latest messages. */
export function ChatGroupMapPreview({ destinations, previewMode, selectedIndex, ...props }: Props) {
  const { attempt, change, fail, retry } = useAttempts(props.onRetry);
  const frame = useRef<HTMLDivElement>(null);
  const lines = useChatLines(destinations, frame);
  const markers = chatMarkers(destinations, lines, selectedIndex);
  const hasPins = usePinPicture(fail);
  const map = useRef<AppMapController>(undefined);
  const center = useOpeningCenter(destinations, previewMode);
  const select = (marker: AppMapMarker) => {
    props.onDestinationTap?.(Number(marker.id));
    map.current?.setCenter(marker.position, true); // keeps it clear of what the page shows at the edges
  };

  const isLoading = props.loading || attempt.isRetrying;
  const areMarkersReady = hasPins && !isLoading;
  const isReady = areMarkersReady && attempt.map === 'loaded';
  const hasContent = markers.length > 0 && (attempt.hasShown || isReady);
  if (hasContent && !attempt.hasShown) change({ hasShown: true });
  const hasFailed = attempt.hasFailed || (props.loadFailed && !attempt.isRetrying && !markers.length);
  const isCovered = props.loadOverlayEnabled && !hasContent && (hasFailed || !isReady);
  useGivingUp(isCovered && !hasFailed, attempt.number, fail);

  if (!destinations.length && !isCovered) return null;
  const MapView = previewMode ? StillMapView : AppMapView;
  const progress = Math.max(isLoading ? 0.28 : 0.42, areMarkersReady ? 0.6 : 0, mapProgress[attempt.map]);
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only keeps taps from a host that can be tapped too
    // biome-ignore lint/a11y/useKeyWithClickEvents: the same
    <div ref={frame} className={styles.preview} onClick={event => event.stopPropagation()}>
      <MapView
        key={attempt.number}
        options={{ center, zoom: 4, mapType: 'standard', gesturesEnabled: !previewMode }}
        markers={hasPins ? markers : []}
        onMarkerTap={previewMode ? undefined : select}
        onMapCreated={created => {
          map.current = created;
          change({ map: 'created' });
        }}
        onMapLoaded={() => change({ map: 'loaded' })}
        onLoadFailed={fail}
      />
      {previewMode && props.onTap && !isCovered && (
        <button type="button" className={styles.tap} aria-label="打开聊天群地图" onClick={props.onTap} />
      )}
      {isCovered && (hasFailed ? <ChatMapFailure onRetry={retry} /> : <ChatMapLoading progress={progress} />)}
    </div>
  );
}

/** The current attempt, and functions that change or replace it. */
function useAttempts(onRetry: Props['onRetry']) {
  const [attempt, setAttempt] = useState(firstAttempt);
  const change = (part: Partial<Attempt>) => setAttempt(now => ({ ...now, ...part }));
  // Only the first failure changes the state: each change would retry the failed work at once.
  const fail = () => setAttempt(now => (now.hasFailed ? now : { ...now, hasFailed: true, isRetrying: false }));
  const retry = async () => {
    setAttempt({ ...firstAttempt, number: attempt.number + 1, isRetrying: true });
    try {
      await onRetry?.();
    } finally {
      change({ isRetrying: false });
    }
  };
  return { attempt, change, fail, retry };
}

/** The map opens where most groups are; a later list does not move it. */
function useOpeningCenter(destinations: readonly ChatGroupDestination[], isSmall: boolean): AppMapCoordinate {
  const [center, setCenter] = useState<AppMapCoordinate>();
  const crowd = center ? undefined : crowdCenter(destinations);
  if (crowd) setCenter(isSmall ? wholeMarkerCenter(destinations, crowd) : crowd);
  return center ?? europe;
}

/** Whether the picture of the pins is there. It is asked for until it comes. */
function usePinPicture(onFailed: () => void): boolean {
  const [isThere, setThere] = useState(false);
  const failed = useEffectEvent(onFailed);
  useEffect(() => {
    if (isThere) return;
    const fetchPicture = () => {
      iconSize(mapIcons.chatPin).then(
        () => setThere(true),
        () => failed(),
      );
    };
    fetchPicture();
    const timer = setInterval(fetchPicture, 2000);
    return () => clearInterval(timer);
  }, [isThere]);
  return isThere;
}

/** Lets an attempt fail if the user waits too long. The time starts again with each attempt. */
function useGivingUp(isWaiting: boolean, attempt: number, fail: () => void) {
  const giveUp = useEffectEvent(fail);
  useEffect(() => {
    const timer = isWaiting ? setTimeout(() => giveUp(), longestLoading) : undefined;
    return () => clearTimeout(timer);
  }, [isWaiting, attempt]);
}
