import { nav } from '../navigation/navigator';
import { useEntry } from '../navigation/page_hooks';

/** Stands for the pages that are still to be built. */
export function PlaceholderPage({ name }: { name: string }) {
  const { path } = useEntry();
  return (
    <div style={{ display: 'grid', placeContent: 'center', height: '100%', gap: '.3rem', textAlign: 'center' }}>
      <p>“{name}”正在建设中</p>
      {path !== 'shell' && (
        <button type="button" style={{ color: 'var(--primary)' }} onClick={() => nav.pop()}>
          返回
        </button>
      )}
    </div>
  );
}
