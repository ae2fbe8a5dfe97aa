/*
 * Maps the number of a place's type to an icon of the size the caller asks for.
 */
import { BedDouble, Bus, Ellipsis, type LucideIcon, MapPin, Mountain, Ticket, Utensils } from 'lucide-react';
import { transport } from '../../data/day_places';

/** The icons by the type of a place. */
const icons: Readonly<Record<number, LucideIcon>> = {
  1: Mountain,
  2: BedDouble,
  3: Utensils,
  4: Ticket,
  5: MapPin,
  [transport]: Bus,
};

export function PlaceKindIcon({ type, size }: { type: number; size: number }) {
  // A type without an entry, such as 0, gets the three dots.
  const Icon = icons[type] ?? Ellipsis;
  return <Icon size={size} />;
}
