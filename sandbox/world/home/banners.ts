import { picture } from '../../media/addresses';
import type { Banner } from '../types';

export const banners: Banner[] = [
  {
    name: '独库公路开放，草原正绿',
    imageUrl: picture('grassland', '首页-独库公路'),
    type: 2,
    pathUrl: picture('document', '独库公路专题'),
  },
  {
    name: '设计师带你看冰岛',
    imageUrl: picture('snow', '首页-冰岛'),
    type: 1,
    pathUrl: 'sphSampleTravel,export/UzFfSampleVideo',
  },
  {
    name: '出国自驾，驾照怎么准备',
    imageUrl: picture('road', '首页-驾照'),
    type: 2,
    pathUrl: picture('document', '境外驾照说明'),
  },
  {
    name: '青甘大环线小团报名中',
    imageUrl: picture('desert', '首页-青甘'),
    type: 2,
    pathUrl: picture('document', '青甘小团说明'),
  },
];
