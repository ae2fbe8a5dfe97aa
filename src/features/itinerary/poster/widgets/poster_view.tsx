import { useEffect, useRef } from 'react';
import type { PosterTexts } from '../data/poster_notifier';
import { drawPoster, type Poster } from './draw_poster';
import { decodeCode, type PosterPictures } from './poster_pictures';
import styles from './poster_view.module.css';

/** What a poster is drawn from: its texts and the addresses of its pictures. */
export interface PosterSources extends PosterTexts {
  nickname: string;
  avatarUrl: string;
}

interface Props extends PosterSources {
  qrcode: string;
  pictures: PosterPictures;
}

/** The poster on the screen. Its pictures appear as they come. */
export function PosterView({ pictures, title, author, date, image, nickname, avatarUrl, qrcode }: Props) {
  const canvas = useRef<HTMLCanvasElement>(null);
  useEffect(() => {
    let isLatest = true;
    const poster: Poster = { title, author, date, image, nickname };
    const draw = () => {
      if (isLatest && canvas.current) drawPoster(canvas.current, poster);
    };
    const add = async (name: 'picture' | 'avatar' | 'code', load: Promise<ImageBitmap | undefined>) => {
      poster[name] = await load;
      if (poster[name]) draw();
    };
    draw();
    add('picture', pictures.load(image));
    add('avatar', pictures.load(avatarUrl));
    add('code', decodeCode(qrcode));
    return () => {
      isLatest = false;
    };
  }, [pictures, title, author, date, image, nickname, avatarUrl, qrcode]);
  return <canvas ref={canvas} className={styles.poster} role="img" aria-label={`${title}，作者：${author}，${date}`} />;
}
