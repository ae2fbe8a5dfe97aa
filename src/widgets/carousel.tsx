import { type ReactElement, useEffect, useState } from 'react';
import type { Swiper as Slides } from 'swiper';
import { Pagination } from 'swiper/modules';
import { Swiper, SwiperSlide } from 'swiper/react';
import 'swiper/css';
import 'swiper/css/pagination';
import { repeatWhileSeen } from '../utils/repeat_while_seen';
import styles from './carousel.module.css';

interface Props {
  pages: ReactElement[];
  /** Called with the page that shows, from 0. With this function there are no dots: the caller shows the position. */
  onTurn?: (index: number) => void;
}

/** Pages side by side that turn by themselves, round and round; a single one stands still. It fills its place. */
export default function Carousel({ pages, onTurn }: Props) {
  const [slides, setSlides] = useState<Slides>();
  const isTurning = pages.length > 1;
  useTurning(isTurning ? slides : undefined);
  return (
    <Swiper
      key={pages.length}
      className={styles.carousel}
      modules={[Pagination]}
      speed={400}
      loop={isTurning}
      pagination={isTurning && !onTurn && { clickable: false }}
      onSwiper={setSlides}
      onRealIndexChange={({ realIndex }) => onTurn?.(realIndex)}
    >
      {pages.map(page => (
        <SwiperSlide key={page.key}>{page}</SwiperSlide>
      ))}
    </Swiper>
  );
}

const period = 3000;

/** Turns the pages while the user sees them and does not drag. The library's timer wakes the phone at every frame. */
function useTurning(slides: Slides | undefined) {
  useEffect(() => {
    if (!slides) return;
    let stop = () => {};
    const start = () => {
      stop();
      stop = repeatWhileSeen(slides.el, () => slides.slideNext(), period);
    };
    slides.on('sliderMove', start);
    start();
    return () => stop();
  }, [slides]);
}
