/*
 * Lists the banners, each with a picture under the own origin.
 */
import { ownOrigin } from '../../media/addresses';
import type { Banner } from '../types';

/**
 * The origin has to end in a slash: art('duku') appends zdv/banner/duku.png to it directly.
 */
const art = (name: string) => `${ownOrigin}zdv/banner/${name}.png`;

/**
 * The form of pathUrl depends on type: 2 goes with a page address, 1 with two values joined by a
 * comma.
 */
export const banners: Banner[] = [
  { name: '独库公路通车了', imageUrl: art('duku'), type: 2, pathUrl: `${ownOrigin}pages/duku` },
  { name: '跟着设计师去冰岛', imageUrl: art('iceland'), type: 1, pathUrl: 'sphSampleTravel,export/UzFfSampleVideo' },
  { name: '出国自驾，驾照怎么带', imageUrl: art('licence'), type: 2, pathUrl: `${ownOrigin}pages/licence-guide` },
  { name: '青甘大环线亲子小团', imageUrl: art('qinggan'), type: 2, pathUrl: `${ownOrigin}pages/qinggan` },
];
