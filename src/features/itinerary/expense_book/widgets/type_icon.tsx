/*
 * Finds the icon for the category of a bill, with the one for `others` when the category is
 * unknown.
 */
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
import type { BookkeepingType } from '../data/bookkeeping_models';

/**
 * The `Record` makes the type check fail if a category has no icon.
 */
const iconOf: Record<BookkeepingType, LucideIcon> = {
  food: UtensilsCrossed,
  hotel: BedDouble,
  ticket: Ticket,
  shopping: ShoppingBag,
  telecom: Smartphone,
  transportation: BusFront,
  fuel: Fuel,
  others: Ellipsis,
};
/**
 * Keyed by plain strings, since `TypeIcon` accepts any text. Unlike an object, a map finds nothing
 * for "constructor".
 */
const icons = new Map<string, LucideIcon>(Object.entries(iconOf));

/** The icon of a category of bills. */
export function TypeIcon({ type, size }: { type: string; size: number }) {
  const Icon = icons.get(type) ?? Ellipsis;
  return <Icon size={size} strokeWidth={1.8} />;
}
