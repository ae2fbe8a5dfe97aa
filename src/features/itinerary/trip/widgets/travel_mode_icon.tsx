import { Bike, Bus, CableCar, Car, Footprints, type LucideIcon, Plane, Ship, TrainFront } from 'lucide-react';

/** The icons by mode of travel. Mode 1 and unknown modes get a car. */
const icons: Readonly<Record<number, LucideIcon>> = {
  2: Bus,
  3: Footprints,
  4: Bike,
  5: Plane,
  6: Ship,
  7: TrainFront,
  8: CableCar,
};

export function TravelModeIcon({ mode = 1, size }: { mode: number | undefined; size: number }) {
  const Icon = icons[mode] ?? Car;
  return <Icon size={size} />;
}
