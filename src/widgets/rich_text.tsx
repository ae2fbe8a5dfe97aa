import { type MouseEvent, useEffectEvent, useLayoutEffect, useRef } from 'react';
import { buildAppImageProvider } from '../services/image_files';
import { sanitisedHtml } from '../utils/sanitised_html';
import styles from './rich_text.module.css';

interface Props {
  /** HTML of the server, or from `markdownToHtml`. */
  html: string;
  className?: string;
  /** Where a picture is found instead of at its own address. */
  pictureAddress?: (address: string) => string;
  /** Called with the address of a tapped link; without it links do nothing. */
  onLink?: (address: string) => void;
}

export function RichText({ html, className = '', pictureAddress = address => address, onLink }: Props) {
  const frame = useRef<HTMLDivElement>(null);
  const addressOf = useEffectEvent(pictureAddress);
  useLayoutEffect(() => {
    const content = sanitisedHtml(html);
    for (const image of content.querySelectorAll('img')) show(image, addressOf(image.dataset['src'] ?? ''));
    frame.current?.replaceChildren(content);
  }, [html]);

  const tap = (event: MouseEvent) => {
    const address = (event.target as Element).closest<HTMLElement>('a[data-href]')?.dataset['href'];
    if (address) onLink?.(address);
  };
  // biome-ignore lint/a11y/noStaticElementInteractions: the links within are what is tapped
  // biome-ignore lint/a11y/useKeyWithClickEvents: the links within are what is tapped
  return <div ref={frame} className={`${styles.text} ${className}`} onClick={tap} />;
}

async function show(image: HTMLImageElement, picture: string) {
  image.loading = 'lazy';
  image.onerror = () => image.remove();
  const address = await buildAppImageProvider(picture).catch(() => undefined);
  if (address) image.src = address;
  else image.remove();
}
