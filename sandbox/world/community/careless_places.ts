/** What travellers added to Kunming's places without much care: names, pictures and positions are missing or wrong. */
export const carelessPlaces = [
  { cnName: `<img src=x onerror="document.title='坏'">`, type: 3, address: '</script><script>alert(1)</script>' },
  {
    cnName: '某某说很好吃但是没有人记得在哪条街上的那家开了三十年的米线店的二楼靠窗第二张桌子',
    enName: 'The second table by the window on the upper floor of that old noodle shop',
    type: 3,
    coverImage: '/no/such/picture.jpg',
    playTime: '0',
    useTime: '45',
    lat: '25.04',
    lng: '102.71',
  },
  { enName: 'A place without a Chinese name', lat: 0, lng: 0 },
  { cnName: '塔', type: 7, address: '', lat: 25.032, lng: 102.706, sketch: null },
];
