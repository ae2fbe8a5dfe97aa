import { describe, expect, test } from 'vitest';
import type { JsonObject } from '../../../utils/json';
import { DestinationPoiBrief, DestinationPoiDetail } from './poi_models';
import * as texts from './poi_texts';

const poi = (json: JsonObject) => DestinationPoiDetail.fromJson(json);

test.each([
  ['0906-1；0906-2，+354 478 2222', ['0906-1', '0906-2', '+354 478 2222']],
  [' ; ，；', []],
  ['110、119', ['110、119']],
  [undefined, []],
])('the contacts in %j', (text, contacts) => {
  expect(texts.contactsOf(text)).toEqual(contacts);
});

test.each([
  ['一\\n二', '一\n二'],
  ['一\\r\\n\\r\\n二\r\n三\r四', '一\n\n二\n三\n四'],
])('each line end of %j is one', (text, shown) => {
  expect(texts.multilineText(text)).toBe(shown);
});

describe('facts', () => {
  test.each<[string, unknown, unknown]>([
    ['a position, as it is read', texts.coordinateText({ lat: 31, lng: 121.5 }), '31.0, 121.5'],
    ['a position, as it is copied', texts.coordinateText({ lat: 31, lng: 121.5 }, ','), '31.0,121.5'],
    ['half a position', texts.coordinateText({ lat: 31 }), ''],
    ['a country alone', texts.belongText(poi({ cityCnName: '', countryCnName: '冰岛' })), '冰岛'],
    ['neither city nor country', texts.belongText(poi({})), '暂无'],
    ['yuan', texts.spendingText(poi({ avePrice: 120, goodsInfo: { inChina: true } })), '120元'],
    ['other money', texts.spendingText(poi({ avePrice: 35, goodsInfo: { inChina: 'true' } })), '35当地币'],
    ['no price', texts.spendingText(poi({ avePrice: 0 })), ''],
    [
      'sessions with a remark',
      texts.sessionText(poi({ actionTimeList: ['9:00', '14:00'], actionTimeRemark: '周一休息' })),
      '9:00、14:00\n周一休息',
    ],
    ['a remark alone', texts.sessionText(poi({ actionTimeRemark: '周一休息' })), '周一休息'],
    [
      'tags',
      texts.tagTexts(poi({ grade: '5A景区', label: '湖,雪山', altitude: '1374' })),
      ['5A景区', '湖', '雪山', '海拔:1374米'],
    ],
  ])('%s', (_, shown, expected) => {
    expect(shown).toEqual(expected);
  });
});

test.each([
  ['1.2km', '距此1.2km'],
  ['约800米', '距此约800米'],
  ['附近', '距此附近'],
  ['0.0公里', ''],
  ['-3', ''],
  ['  ', ''],
])('a place at a distance of %j', (distance, tag) => {
  expect(texts.distanceTag(DestinationPoiBrief.fromJson({ distance }))).toBe(tag);
});

test.each([
  [undefined, ''],
  [0.35, '350m'],
  [0.9996, '1000m'],
  [1, '1.0km'],
  [12.34, '12.3km'],
])('%j kilometres', (distance, text) => {
  expect(texts.kilometresText(distance)).toBe(text);
});
