import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { buildAppImageProvider } from '../services/image_files';
import { sanitisedHtml } from '../utils/sanitised_html';
import styles from './rich_text.module.css';

interface Props {
  /** HTML of the server, or from `markdownToHtml`. */
  html: string;
  className?: string;
  /** Gives another address for a picture, such as that of its downloaded file. */
  pictureAddress?: (address: string) => string;
}

/** Its links lead nowhere, and look like all other text. */
export function RichText({ html, className = '', pictureAddress = address => address }: Props) {
  const frame = useRef<HTMLDivElement>(null);
  const addressOf = useEffectEvent(pictureAddress);
  useLayoutEffect(() => {
    const content = sanitisedHtml(html);
    for (const image of content.querySelectorAll('img')) show(image, addressOf(image.dataset['src'] ?? ''));
    frame.current?.replaceChildren(content);
  }, [html]);

  return <div ref={frame} className={`${styles.text} ${className}`} />;
}

async function show(image: HTMLImageElement, picture: string) {
  image.loading = 'lazy';
  image.onerror = () => image.remove();
  const address = await buildAppImageProvider(picture).catch(() => undefined);
  if (address) image.src = address;
  else image.remove();
}
