import type { PDFDocumentProxy } from 'pdfjs-dist/legacy/build/pdf.mjs';
import { useEffect, useRef, useState } from 'react';
import { contentFile } from '../../services/content_file';
import type { Loadable } from '../../utils/notifier';
import { LoadingView, StateView } from '../state_view';
import styles from './pdf_document.module.css';
import { openPdf } from './pdf_library';
import { PdfPage } from './pdf_page';
import { usePinch } from './use_pinch';

export default function PdfDocument({ address }: { address: string }) {
  const [attempt, setAttempt] = useState(0);
  const { status, value } = usePdf(address, attempt);
  if (value) return <Pages pdf={value} />;
  if (status === 'loading') return <LoadingView />;
  const retry = () => setAttempt(attempt + 1);
  return <StateView image="/images/net_err.svg" text="文件加载失败" action="刷新一下" onAction={retry} />;
}

function usePdf(address: string, attempt: number): Loadable<PDFDocumentProxy> {
  const [pdf, setPdf] = useState<Loadable<PDFDocumentProxy> & { attempt?: number }>({ status: 'loading' });
  useEffect(() => {
    const end = new AbortController();
    const opening = contentFile(address, end.signal).then(openPdf);
    const show = (result: Loadable<PDFDocumentProxy>) => !end.signal.aborted && setPdf({ ...result, attempt });
    opening.then(
      ({ pdf }) => show({ status: 'loaded', value: pdf }),
      error => {
        console.debug(`A PDF document was not opened: ${error}`);
        show({ status: 'failed' });
      },
    );
    return () => {
      end.abort();
      opening.then(
        ({ close }) => close(),
        () => {},
      );
    };
  }, [address, attempt]);
  return pdf.attempt === attempt ? pdf : { status: 'loading' };
}

function Pages({ pdf }: { pdf: PDFDocumentProxy }) {
  const frame = useRef<HTMLDivElement>(null);
  const zoom = usePinch(frame);
  return (
    <div ref={frame} className={styles.frame} data-zoomed={zoom > 1 || undefined}>
      <div style={{ width: `${zoom * 100}%` }}>
        {Array.from({ length: pdf.numPages }, (_, i) => (
          <PdfPage key={i} pdf={pdf} number={i + 1} zoom={zoom} />
        ))}
      </div>
    </div>
  );
}
