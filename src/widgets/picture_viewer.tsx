import PhotoSwipe from 'photoswipe';
import 'photoswipe/style.css';
import { useEffect, useEffectEvent, useRef } from 'react';
import { buildAppImageProvider } from '../services/image_files';
import styles from './picture_viewer.module.css';

type ZoomLevel = NonNullable<PhotoSwipe['currSlide']>['zoomLevels'];

interface Props {
  images: readonly string[];
  index: number;
  onClose: () => void;
}

export default function PictureViewer({ images, index, onClose }: Props) {
  const frame = useRef<HTMLDivElement>(null);
  const closed = useEffectEvent(onClose);
  const open = useEffectEvent((element: HTMLElement) => createViewer(element, images, index));

  useEffect(() => {
    const viewer = open(frame.current as HTMLElement);
    viewer.on('close', () => closed());
    viewer.init();
    return () => viewer.destroy();
  }, []);
  return <div ref={frame} className={styles.viewer} />;
}

/** Small pictures are enlarged until they touch the screen's edges. */
const whole = ({ panAreaSize: screen, elementSize: picture }: ZoomLevel) =>
  screen && picture ? Math.min(screen.x / picture.x, screen.y / picture.y) : 1;

function createViewer(element: HTMLElement, images: readonly string[], index: number): PhotoSwipe {
  const viewer = new PhotoSwipe({
    appendToEl: element,
    dataSource: images.map(src => ({ src })),
    index,
    bgOpacity: 0, // the barrier of the stack is behind it
    showHideAnimationType: 'none',
    getViewportSizeFn: () => ({ x: element.clientWidth, y: element.clientHeight }),
    initialZoomLevel: whole,
    secondaryZoomLevel: level => 2.5 * whole(level),
    maxZoomLevel: level => 4 * whole(level),
    imageClickAction: 'close',
    tapAction: 'close',
    zoom: false,
    loop: false,
    closeTitle: '关闭',
    closeSVG: '<svg width="28" height="28" viewBox="0 0 28 28" stroke-width="2"><path d="m7 7 14 14m0-14L7 21"/></svg>',
    errorMsg: '图片无法显示',
  });
  // Neither the address of a stored picture nor the size of any picture is known before it is loaded.
  viewer.on('contentLoadImage', event => {
    event.preventDefault();
    const { content } = event;
    const image = content.element as HTMLImageElement;
    content.state = 'loading';
    image.onload = () => {
      content.width = image.naturalWidth;
      content.height = image.naturalHeight;
      if (content.slide) Object.assign(content.slide, { width: content.width, height: content.height }).resize();
      content.onLoaded();
    };
    image.onerror = () => content.onError();
    buildAppImageProvider(content.data.src ?? '').then(
      address => (address ? Object.assign(image, { src: address }) : content.onError()),
      () => content.onError(),
    );
  });
  return viewer;
}
