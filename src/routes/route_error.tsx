import { Component, type ReactNode } from 'react';
import { nav } from './navigator';
import styles from './route_error.module.css';

/** Shown in place of a page that does not exist or cannot be shown. */
export function RouteErrorPage({ text = '页面不存在或暂时无法打开' }: { text?: string }) {
  return (
    <div className={styles.error}>
      {text}
      <button type="button" className={styles.home} onClick={() => nav.go('/home')}>
        回到主页
      </button>
    </div>
  );
}

/** Keeps a broken page from taking the whole app down. */
export class RouteErrorBoundary extends Component<{ children: ReactNode }, { failed: boolean }> {
  override state = { failed: false };
  static getDerivedStateFromError = () => ({ failed: true });
  override componentDidCatch(error: unknown) {
    console.error(`Page failed: ${error}`);
  }
  override render() {
    return this.state.failed ? <RouteErrorPage /> : this.props.children;
  }
}
