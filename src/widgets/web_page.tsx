import type { WeChatShareConfig } from '../platform/wechat_types';
import { PageNav } from './page_nav';
import styles from './web_page.module.css';
import { WebView } from './web_view';
import { showWebViewShareSheet } from './web_view_share';

interface Props {
  title: string;
  url: string;
  /** What is shared in place of the page itself. */
  shareConfig?: WeChatShareConfig;
}

/** A whole page of the app that shows a web page under its bar, and shares it. */
export const WebPage = ({ title, url, shareConfig }: Props) => (
  <>
    <PageNav title={title} showShare onShare={() => showWebViewShareSheet({ title, url }, shareConfig)} />
    <div className={styles.body}>
      <WebView url={url} />
    </div>
  </>
);
