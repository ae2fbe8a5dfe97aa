import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { nav } from '../../navigation/navigator';
import { useEntry, useRouteAware } from '../../navigation/page_hooks';
import { AgreementBootstrap } from '../../services/agreement_bootstrap';
import { painted } from '../../utils/promises';

export type MapEngine = typeof import('../../platform/map/engine');

/** Milliseconds before each start of the engine. The last value is used for all further starts. */
const waits = [0, 2000, 4000, 8000, 15_000];

/** The map engine once it runs. A failed start is tried again for as long as the view exists. */
export function useMapEngine(onLoadFailed?: () => void) {
  const [engine, setEngine] = useState<MapEngine>();
  const [failures, setFailures] = useState(0);
  const reportFailure = () => {
    setEngine(undefined);
    setFailures(failures + 1);
    onLoadFailed?.();
  };
  const startFailed = useEffectEvent(reportFailure);

  useEffect(() => {
    let isGone = false;
    const start = async () => {
      await painted(); // the page comes first
      const started = await startEngine();
      if (isGone) return;
      if (started) setEngine(started);
      else startFailed();
    };
    const timer = setTimeout(start, waits[failures] ?? waits.at(-1));
    return () => {
      isGone = true;
      clearTimeout(timer);
    };
  }, [failures]);
  return { engine, reportFailure };
}

/**
 * The map lies on the device. It needs the user's consent, but not the server's key, which a traveller without a
 * network never gets. The host's own SDK starts at the same time.
 */
async function startEngine(): Promise<MapEngine | undefined> {
  try {
    AgreementBootstrap.ensureBaiduMapInitialized();
    const isAgreed = await AgreementBootstrap.isPrivacyAgreed();
    return isAgreed ? await import('../../platform/map/engine') : undefined;
  } catch (error) {
    console.debug(`Map engine failed to load: ${error}`);
    return undefined;
  }
}

/** Milliseconds. A map is removed while another page covers it, and comes back so long after that page has closed. */
const revealDelay = 120;

/** Whether other pages cover the calling view's page, or it is being closed. Dialogs and sheets cover nothing. */
export function useIsPageHidden(): boolean {
  const entry = useEntry();
  const [isHidden, setHidden] = useState(() => entry.kind === 'page' && entry !== nav.topPage);
  const reveal = useRef<ReturnType<typeof setTimeout>>(undefined);
  const hide = () => {
    clearTimeout(reveal.current);
    setHidden(true);
  };
  useRouteAware({
    didPushNext: hide,
    didPop: hide,
    didPopNext: () => {
      clearTimeout(reveal.current);
      reveal.current = setTimeout(() => setHidden(false), revealDelay);
    },
  });
  useEffect(() => () => clearTimeout(reveal.current), []);
  return isHidden;
}
