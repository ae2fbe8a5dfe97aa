import { weatherPicture } from '../services/weather_picture';
import { useAppImage } from './image_source';

interface Props {
  /** As the weather service names its pictures. */
  code: string;
  /** In pixels. */
  size?: number;
}

export function WeatherIcon({ code, size = 20 }: Props) {
  const { value } = useAppImage(weatherPicture(code));
  return (
    <img
      key={code}
      src={value}
      width={size}
      height={size}
      alt=""
      draggable={false}
      // Without a network the browser would draw a torn picture.
      onError={({ currentTarget }) => {
        currentTarget.style.visibility = 'hidden';
      }}
    />
  );
}
