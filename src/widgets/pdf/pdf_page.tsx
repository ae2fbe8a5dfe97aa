import type { PDFDocumentProxy } from 'pdfjs-dist/legacy/build/pdf.mjs';
import { useEffect, useRef, useState } from 'react';
import styles from './pdf_document.module.css';

/** A page of A4, until its own shape is known. */
const usualShape = 210 / 297;
/** More than this takes too much of an old phone's memory. */
const mostPixels = 8_000_000;

interface Props {
  pdf: PDFDocumentProxy;
  number: number;
  zoom: number;
}

/** A page is drawn when the user comes near it. When the user is far away, its memory is freed. */
export function PdfPage({ pdf, number, zoom }: Props) {
  const place = useRef<HTMLDivElement>(null);
  const [isNear, setNear] = useState(false);
  const [shape, setShape] = useState(usualShape);

  useEffect(() => {
    const element = place.current as HTMLElement;
    const watch = new IntersectionObserver(entries => setNear(entries.at(-1)?.isIntersecting ?? false), {
      root: element.closest(`.${styles.frame}`),
      rootMargin: '50%',
    });
    watch.observe(element);
    return () => watch.disconnect();
  }, []);

  useEffect(
    () => (isNear ? drawPage(pdf, number, place.current as HTMLElement, setShape) : undefined),
    [pdf, number, zoom, isNear],
  );

  useEffect(() => {
    if (!isNear) return;
    const element = place.current as HTMLElement;
    return () => {
      element.replaceChildren();
      pdf.getPage(number).then(
        page => page.cleanup(),
        () => {}, // the document is closed
      );
    };
  }, [pdf, number, isNear]);

  return <div ref={place} className={styles.page} style={{ aspectRatio: shape }} />;
}

/** Draws a page as sharp as its place needs, and reports its shape. Call the returned function to stop it. */
function drawPage(pdf: PDFDocumentProxy, number: number, place: HTMLElement, onShape: (shape: number) => void) {
  let stop = () => {};
  let isOver = false;
  const draw = async () => {
    const page = await pdf.getPage(number);
    const whole = page.getViewport({ scale: 1 });
    if (isOver) return;
    onShape(whole.width / whole.height);
    const sharp = (place.clientWidth * devicePixelRatio) / whole.width;
    const scale = Math.min(sharp, Math.sqrt(mostPixels / (whole.width * whole.height)));
    const viewport = page.getViewport({ scale });
    const canvas = document.createElement('canvas');
    [canvas.width, canvas.height] = [viewport.width, viewport.height];
    const drawing = page.render({ canvas, viewport });
    stop = () => drawing.cancel();
    await drawing.promise;
    // The drawing of the size before stays until the sharp one is done.
    if (!isOver) place.replaceChildren(canvas);
  };
  draw().catch(error => isOver || console.debug(`Page ${number} was not drawn: ${error}`));
  return () => {
    isOver = true;
    stop();
  };
}
