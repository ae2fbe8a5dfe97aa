import { Random } from '../random';
import type { Place } from './geometry';

/** Icon codes from fine to wet, for warm days and for frosty ones. */
const skies = { warm: [100, 100, 101, 103, 104, 305, 306], frosty: [100, 101, 103, 104, 400, 401, 407] };

/** Invented weather with usual temperatures for the place and season. The same day always has the same weather. */
export function weatherAt({ lat, lng }: Place, date: string) {
  const random = new Random(`${date}/${lat.toFixed(1)}/${lng.toFixed(1)}`);
  const dayOfYear = (Date.parse(date) / 86_400_000) % 365.25;
  const summer = Math.cos(((dayOfYear - 200) / 365.25) * 2 * Math.PI) * Math.sign(lat);
  const isHighland = lat > 27 && lat < 39 && lng > 78 && lng < 103;
  const swing = lat < 0 || lat > 55 ? 5.5 : Math.min(11, lat * 0.24); // less where the sea is near
  const mean = 28 - Math.abs(lat) * 0.37 - (isHighland ? 9 : 0) + summer * swing;
  const noon = mean + random.between(1, 7);
  return {
    ...sunTimes({ lat, lng }, dayOfYear),
    tempMin: String(Math.round(noon - random.between(6, 11))),
    tempMax: String(Math.round(noon)),
    iconDay: String(random.pick(noon > 3 ? skies.warm : skies.frosty)),
  };
}

/** The time zones of the sample's countries, in hours from Greenwich. */
const clockAt = (lng: number) => [0, 1, 8, 9, 12][[0, 40, 135, 150].filter(edge => lng > edge).length] ?? 0;

/** Within the polar circles the sun may stay up, or down, for the whole day. */
function sunTimes({ lat, lng }: Place, dayOfYear: number) {
  const [tilt, latitude] = [-23.44 * Math.cos(((dayOfYear + 10) / 365.25) * 2 * Math.PI), lat].map(
    degrees => (degrees * Math.PI) / 180,
  ) as [number, number];
  const height = Math.max(-1, Math.min(1, -Math.tan(latitude) * Math.tan(tilt)));
  const half = (Math.acos(height) / Math.PI) * 12 + 0.1; // the air makes the sun visible a little longer
  const noon = 12 - lng / 15 + clockAt(lng);
  const clock = (hours: number) => new Date(Math.round(hours * 60) * 60_000).toISOString().slice(11, 16);
  return { sunrise: clock(noon - half + 24), sunset: clock(noon + half + 24) };
}
