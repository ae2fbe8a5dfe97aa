import {
  BedDouble,
  BusFront,
  Ellipsis,
  Fuel,
  type LucideIcon,
  ShoppingBag,
  Smartphone,
  Ticket,
  UtensilsCrossed,
} from 'lucide-react';

const icons = new Map<string, LucideIcon>([
  ['food', UtensilsCrossed],
  ['hotel', BedDouble],
  ['ticket', Ticket],
  ['shopping', ShoppingBag],
  ['telecom', Smartphone],
  ['transportation', BusFront],
  ['fuel', Fuel],
]);

/** What stands for a category of bills. */
export function TypeIcon({ type, size }: { type: string; size: number }) {
  const Icon = icons.get(type) ?? Ellipsis;
  return <Icon size={size} strokeWidth={1.8} />;
}
