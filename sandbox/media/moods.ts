/** Time of day and weather: what the sky looks like and what its light does to the land. */
export interface Mood {
  /** From the zenith to the horizon. */
  sky: [string, string, string];
  /** What distant things fade into. */
  haze: string;
  /** Colour of the light and how strongly it lies on everything. */
  light: string;
  strength: number;
  shadow: string;
  sun: string;
  /** Height of the sun or moon in the picture, as a share. */
  sunAt: number;
  dark: boolean;
}

export const moods = {
  morning: {
    sky: ['#6fabd9', '#bfe0ea', '#ffe9cd'],
    haze: '#dfe4dd',
    light: '#ffdcae',
    strength: 0.1,
    shadow: '#2c4a6b',
    sun: '#fff4dc',
    sunAt: 0.34,
    dark: false,
  },
  day: {
    sky: ['#3d86c8', '#86bce3', '#dceef3'],
    haze: '#c4ddea',
    light: '#fdf6e0',
    strength: 0.05,
    shadow: '#1f4468',
    sun: '#ffffff',
    sunAt: 0.16,
    dark: false,
  },
  golden: {
    sky: ['#6fa5d2', '#f4d9bd', '#ffe0a3'],
    haze: '#f5ddbf',
    light: '#ffc06a',
    strength: 0.14,
    shadow: '#5a4474',
    sun: '#fff3cf',
    sunAt: 0.4,
    dark: false,
  },
  sunset: {
    sky: ['#41508a', '#cf7d92', '#fbbd86'],
    haze: '#e8a48e',
    light: '#e5765f',
    strength: 0.27,
    shadow: '#33285a',
    sun: '#ffe6b0',
    sunAt: 0.44,
    dark: false,
  },
  dusk: {
    sky: ['#1f2c5c', '#66659f', '#eab0a8'],
    haze: '#a890b3',
    light: '#46457f',
    strength: 0.42,
    shadow: '#171a45',
    sun: '#fff0dc',
    sunAt: 0.24,
    dark: true,
  },
  night: {
    sky: ['#0a1533', '#1b3363', '#4d7199'],
    haze: '#3f618d',
    light: '#15294f',
    strength: 0.58,
    shadow: '#060d26',
    sun: '#f3f3e2',
    sunAt: 0.2,
    dark: true,
  },
  mist: {
    sky: ['#8fb3c9', '#c3d9e0', '#f1efe4'],
    haze: '#d9e5e6',
    light: '#c3d5da',
    strength: 0.14,
    shadow: '#34495a',
    sun: '#ffffff',
    sunAt: 0.28,
    dark: false,
  },
} satisfies Record<string, Mood>;

export type MoodName = keyof typeof moods;
