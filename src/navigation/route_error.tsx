import { Component, type ReactNode, Suspense } from 'react';
import { nav } from './navigator';
import styles from './route_error.module.css';

interface Props {
  text?: string;
  onRetry?: () => void;
}

/** Shown in place of a page that does not exist or cannot be shown. */
export function RouteErrorPage({ text = '页面不存在或暂时无法打开', onRetry }: Props) {
  const goHome = () => {
    onRetry?.(); // a tab stays open, even if its page is broken
    nav.go('/home');
  };
  return (
    <div className={styles.error}>
      {text}
      {onRetry && (
        <button type="button" className={styles.action} onClick={onRetry}>
          重试
        </button>
      )}
      <button type="button" className={onRetry ? styles.secondary : styles.action} onClick={goHome}>
        回到主页
      </button>
    </div>
  );
}

/** If a page is broken or still loads, the pages around it keep working. */
export class RouteErrorBoundary extends Component<{ children: ReactNode }, { failed: boolean }> {
  override state = { failed: false };
  static getDerivedStateFromError = () => ({ failed: true });
  override componentDidCatch(error: unknown) {
    console.error(`Page failed: ${error}`);
  }
  override render() {
    if (!this.state.failed) return <Suspense fallback={null}>{this.props.children}</Suspense>;
    return <RouteErrorPage onRetry={() => this.setState({ failed: false })} />;
  }
}
