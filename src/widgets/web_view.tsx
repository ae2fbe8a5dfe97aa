import { useEffect, useState } from 'react';
import { allowedAddress, openLink } from '../services/link_opener';
import { type Framing, framingOf } from '../services/web_page';
import { OfflineNoCacheView } from './network_state';
import { Spinner } from './spinner';
import { StateView } from './state_view';
import styles from './web_view.module.css';

/** A web page within a page of the app. It may be given any address, but opens only web pages. */
export function WebView({ url }: { url: string }) {
  const [attempt, setAttempt] = useState(1);
  const address = allowedAddress(url);
  if (!address) return <p className={styles.message}>链接地址无效</p>;
  return <Attempt key={attempt} address={address} onRetry={() => setAttempt(attempt + 1)} />;
}

function Attempt({ address, onRetry }: { address: string; onRetry: () => void }) {
  const [framing, setFraming] = useState<Framing>();
  const [hasLoaded, setLoaded] = useState(false);
  useEffect(() => {
    framingOf(address).then(setFraming);
  }, [address]);
  const openBrowser = () => openLink(address);

  if (framing === 'refused')
    return (
      <StateView
        image="/images/web_page.svg"
        text="该网页只能在浏览器中查看"
        action="在浏览器中打开"
        onAction={openBrowser}
      />
    );
  return (
    <div className={styles.view}>
      {framing === 'unreachable' ? (
        <OfflineNoCacheView error={framing} onRefresh={onRetry} />
      ) : (
        <div className={styles.page}>
          {/* A frame also reports that it has loaded when the browser shows an error in it. */}
          <iframe
            title="网页内容"
            src={address}
            sandbox={rightsFor(address)}
            referrerPolicy="no-referrer"
            onLoad={() => setLoaded(true)}
          />
          {!(hasLoaded && framing) && <LoadingCover />}
        </div>
      )}
      {(framing === 'unreachable' || framing === 'unknown') && (
        <button type="button" className={styles.wayOut} onClick={openBrowser}>
          网页没有正常显示？<span>在浏览器中打开</span>
        </button>
      )}
    </div>
  );
}

/**
 * A page of the app's own site gets no rights of its origin: it could read the login and call the host. Other sites
 * need their origin. If one of them forwards to the app's site, that site's headers ask for a sandbox, too.
 */
function rightsFor(address: string) {
  const rights = 'allow-scripts allow-forms allow-popups';
  const isOwnSite = new URL(address).origin === location.origin;
  return isOwnSite ? rights : `${rights} allow-same-origin allow-popups-to-escape-sandbox`;
}

const LoadingCover = () => (
  <div className={styles.cover}>
    <div className={styles.progress} />
    <Spinner size={24} />
    页面加载中...
  </div>
);
