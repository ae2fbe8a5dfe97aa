/*
 * Seven pictures drawn as inline SVG, each a set of shapes put into the same Icon frame. The frame
 * paints its tile first and the shapes follow in the order written, so a later one covers an
 * earlier one. Shapes inherit round stroke ends and no fill from the svg, so one that sets neither
 * fill nor stroke stays invisible. No size is set here, so the surroundings decide it. Screen
 * readers skip the pictures, so the meaning must stand in a text beside them.
 */
import type { ReactNode } from 'react';

/** A soft tile that all of them stand on; what they show is drawn in the app's blue with one warm detail. */
const Icon = ({ children }: { children: ReactNode }) => (
  <svg viewBox="0 0 84 84" aria-hidden="true" fill="none" strokeLinecap="round" strokeLinejoin="round">
    <rect width="84" height="84" rx="28" fill={tile} />
    {children}
  </svg>
);
/**
 * Icon above refers to tile before that constant is set. This works because its body runs only
 * when React renders it, after the whole module has loaded; calling Icon while the module loads
 * would throw. As a CSS variable, this blue follows whatever --primary is where the icon is shown.
 */
const blue = 'var(--primary)';
/**
 * Also the outline of the pin in PlannerIcon and of the seal in LicenceIcon: a stroke in the
 * tile's colour looks like a gap between them and the shapes beneath. If the tile is painted
 * differently, these strokes must change with it.
 */
const tile = 'var(--primary-pale)';
/**
 * A fixed colour, unlike the two above: it stays as it is when --primary changes, so a new primary
 * colour has to be matched here by hand.
 */
const pale = '#a9d0ff';
const warm = '#ff8a3c';

/** A map with a way drawn on it. */
export const PlannerIcon = () => (
  <Icon>
    <path d="M19 27.500 33 22v34l-14 5.500z" fill={blue} />
    <path d="M33 22l18 6.500v34L33 56z" fill={pale} />
    <path d="M51 28.500 65 23v34l-14 5.500z" fill={blue} />
    <path d="M25 50c6-9 13 2 20-6" stroke="#fff" strokeWidth="3.500" strokeDasharray="0.100 7" />
    <path
      d="M56 17.500a9 9 0 0 1 9 9c0 6-9 14-9 14s-9-8-9-14a9 9 0 0 1 9-9z"
      fill={warm}
      stroke={tile}
      strokeWidth="2.500"
    />
    <circle cx="56" cy="26.500" r="3.200" fill="#fff" />
  </Icon>
);

/** A car seen from the front. */
export const ToursIcon = () => (
  <Icon>
    <path d="M23 55h9v7a3 3 0 0 1-3 3h-3a3 3 0 0 1-3-3zM52 55h9v7a3 3 0 0 1-3 3h-3a3 3 0 0 1-3-3z" fill="#2a6fd0" />
    <path d="M29.500 23h25a6 6 0 0 1 5.700 4.200L64.500 41H19.500l4.300-13.800a6 6 0 0 1 5.700-4.200z" fill={pale} />
    <path d="M31 28h22a3 3 0 0 1 2.900 2.100L59 41H25l3.100-10.900A3 3 0 0 1 31 28z" fill="#fff" />
    <rect x="18" y="39" width="48" height="20" rx="7" fill={blue} />
    <circle cx="27.500" cy="49" r="4" fill="#fff" />
    <circle cx="56.500" cy="49" r="4" fill="#fff" />
    <path d="M37 51h10" stroke={warm} strokeWidth="4" />
  </Icon>
);

/** A card with a portrait and a seal. */
export const LicenceIcon = () => (
  <Icon>
    <rect x="16" y="24" width="52" height="37" rx="7" fill={blue} />
    <path d="M16 33a9 9 0 0 1 9-9h34a9 9 0 0 1 9 9z" fill={pale} />
    <circle cx="30" cy="43" r="4.800" fill="#fff" />
    <path d="M21.500 55.500a8.600 8.600 0 0 1 17 0z" fill="#fff" />
    <path d="M46 42.500h14M46 50h7" stroke="#fff" strokeWidth="3.500" />
    <circle cx="62" cy="57" r="8.500" fill={warm} stroke={tile} strokeWidth="2.500" />
    <path d="m58.300 57 2.600 2.700 4.700-5" stroke="#fff" strokeWidth="2.600" />
  </Icon>
);

/** An open book with a ribbon. */
export const GuideIcon = () => (
  <Icon>
    <path d="M42 29c-6-5-14-6.500-24-6v36c10-.5 18 1 24 6z" fill={blue} />
    <path d="M42 29c6-5 14-6.500 24-6v36c-10-.5-18 1-24 6z" fill={pale} />
    <path
      d="M24.500 33.500c4 0 8 .8 11.500 2.500M24.500 42.500c4 0 8 .8 11.500 2.500"
      stroke="#fff"
      strokeWidth="3.500"
    />
    <path d="M51 21.500c2.700-.5 5.300-.7 8-.7v20l-4-3.500-4 4.500z" fill={warm} />
  </Icon>
);

/** Two speech bubbles, one asks. */
export const QuestionsIcon = () => (
  <Icon>
    <path
      d="M41 33h19a8 8 0 0 1 8 8v11a8 8 0 0 1-8 8h-1v6.500L51.500 60H41a8 8 0 0 1-8-8V41a8 8 0 0 1 8-8z"
      fill={pale}
    />
    <path
      d="M24 18.500h22a8 8 0 0 1 8 8V42a8 8 0 0 1-8 8H32l-8.500 7.500V50a7.500 7.500 0 0 1-7.500-8V26.500a8 8 0 0 1 8-8z"
      fill={blue}
    />
    <path
      d="M30 30.200c.4-3 2.600-4.700 5.300-4.700 3 0 5.300 1.900 5.300 4.700 0 3.800-5.200 4-5.200 7.600"
      stroke="#fff"
      strokeWidth="3.600"
    />
    <circle cx="35.400" cy="43.300" r="2.200" fill="#fff" />
    <circle cx="60" cy="47" r="3" fill={warm} />
  </Icon>
);

/** Headphones around a voice. */
export const ExplainIcon = () => (
  <Icon>
    <path d="M21 47v-4a21 21 0 0 1 42 0v4" stroke={pale} strokeWidth="6" />
    <rect x="16" y="43" width="13" height="21" rx="6.500" fill={blue} />
    <rect x="55" y="43" width="13" height="21" rx="6.500" fill={blue} />
    <path d="M36 48v6M42 42v18M48 47v8" stroke={warm} strokeWidth="4" />
  </Icon>
);

/** A car's key with its tag. */
export const RentalIcon = () => (
  <Icon>
    <circle cx="32" cy="34" r="15" fill={blue} />
    <circle cx="28.500" cy="30.500" r="4.500" fill="#fff" />
    <path d="m42 44 18 18M53 55l5-5" stroke={blue} strokeWidth="7" />
    <path d="M50 19h12a4 4 0 0 1 4 4v14a4 4 0 0 1-4 4H50a4 4 0 0 1-4-4V23a4 4 0 0 1 4-4z" fill={pale} />
    <path d="M52 30h8" stroke={warm} strokeWidth="4" />
  </Icon>
);
