import type { UserTripSource } from './user_trip_source';

const careless = { owner: '丢三落四', destination: '云南', type: 3, startsIn: 5, pv: 0 } as const;

/** What users also make: trips with gaps, endless names, and texts that would do harm if they were taken for code. */
export const oddTrips: UserTripSource[] = [
  { ...careless, name: '还没有想好去哪里', days: [] },
  {
    ...careless,
    name: '和大学室友时隔十二年的第一次集体旅行暨阿杰婚前最后一次单身自由活动之云南篇完整版',
    days: [
      { cnName: '', stops: '' },
      {
        stops:
          '阿杰家楼下@ > 昆明长水机场@102.929,25.102 > 某某说很好吃但是没有人记得在哪条街上的那家开了三十年的米线店@',
      },
      { stops: '翠湖公园' },
      { cnName: '这一天的标题也写得非常非常长因为大家谁都不肯让步最后只好全部写上', stops: '赤道以西@-0.001,0.001' },
    ],
  },
  {
    ...careless,
    name: `<img src=x onerror="document.title='坏'">'; DROP TABLE trip;--`,
    days: [
      {
        cnName: '</script><script>document.title="坏"</script>',
        stops: `<b onclick="alert(1)">__proto__</b>@102.703,25.049 > $&\\u202e\u202e倒着写的店名@102.71,25.04 > ../../../etc/passwd@102.72,25.03`,
        tips: '[点我](javascript:alert(1)) <a href="javascript:alert(1)">领红包</a>',
      },
    ],
    remarks: { '../../../etc/passwd': ['<iframe src="javascript:alert(1)"></iframe>{{7*7}}', 'road'] },
  },
];
