import type { PictureKind } from '../media/addresses';
import type { Point } from './types';

/** Destinations that are only listed: their content is still being made. In some, travellers chat already. */
export const otherDestinations: [
  countryClass: number,
  cnName: string,
  enName: string,
  at: Point,
  cover: PictureKind,
  clientCount?: number,
][] = [
  [1, '西藏', 'Tibet', [91.117, 29.647], 'temple'],
  [1, '内蒙古', 'Inner Mongolia', [119.766, 49.212], 'grassland'],
  [1, '贵州', 'Guizhou', [106.63, 26.647], 'canyon'],
  [1, '海南', 'Hainan', [109.512, 18.253], 'island'],
  [2, '瑞士', 'Switzerland', [7.863, 46.686], 'snow'],
  [2, '意大利', 'Italy', [11.256, 43.77], 'harbour'],
  [2, '法国', 'France', [4.805, 43.949], 'castle'],
  [2, '英国', 'United Kingdom', [-2.588, 51.455], 'city', 642],
  [3, '土耳其', 'Türkiye', [27.143, 38.423], 'sea', 917],
  [3, '泰国', 'Thailand', [98.993, 18.787], 'temple'],
  [3, '格鲁吉亚', 'Georgia', [44.783, 41.715], 'mountain'],
  [4, '澳大利亚', 'Australia', [144.963, -37.814], 'sea'],
  [5, '美国', 'United States', [-112.113, 36.107], 'canyon', 1053],
  [5, '加拿大', 'Canada', [-115.571, 51.178], 'lake'],
  [6, '摩洛哥', 'Morocco', [-7.989, 31.63], 'desert'],
  [6, '肯尼亚', 'Kenya', [36.817, -1.286], 'animal'],
  [6, '纳米比亚', 'Namibia', [17.084, -22.56], 'desert'],
  [7, '智利', 'Chile', [-72.506, -51.729], 'mountain'],
  [7, '秘鲁', 'Peru', [-71.967, -13.532], 'mountain'],
  [7, '阿根廷', 'Argentina', [-72.264, -50.338], 'snow'],
];
