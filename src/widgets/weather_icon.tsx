import { settings } from '../config/settings';

interface Props {
  /** As the weather service names its pictures. */
  code: string;
  /** In pixels. */
  size?: number;
}

export const WeatherIcon = ({ code, size = 20 }: Props) => (
  <img
    key={code}
    src={`${settings.storageHost}/mp/wea/${encodeURIComponent(code)}.svg`}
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
