import { expect, test } from 'vitest';
import type { JsonObject } from '../../../utils/json';
import type { Shape } from '../../../utils/record';
import {
  DestinationPoiCommentItem,
  DestinationPoiCommentPreviewItem,
  DestinationPoiCommentReply,
  parseHasCommented,
} from '../../poi/data/comment_models';
import { DestinationPoiAroundItem, parsePathPoints } from '../../poi/data/poi_around_models';
import { DestinationPoiDetail } from '../../poi/data/poi_models';
import { DestinationChatMessage, DestinationChatRecord, DestinationGroup, joinableGroups } from './chat_group_models';
import { DestinationCityExplain, DestinationCityPoi, DestinationExplainItem } from './city_models';
import { DestinationDetail, DestinationItinerary, DestinationSelectItem } from './destination_models';

type Case = [json: JsonObject, shape: Pick<Shape<object>, 'fromJson'>, record: object];

test.each<Case>([
  [{ articleList: [{ uid: 1 }, 3, { uid: 'b' }] }, DestinationDetail, { articleList: [{ uid: '1' }, { uid: 'b' }] }],
  [{ articleList: {}, cnName: null }, DestinationDetail, { articleList: [], cnName: '', coverImage: undefined }],

  [{ labelList: ['环线', 3], dayNumber: 3.7 }, DestinationItinerary, { labelText: '环线 | 3', dayNumber: 3 }],
  [{ recommendInfo: '推荐' }, DestinationItinerary, { labelText: '', thumbnailUrl: '', recommendInfo: undefined }],
  [
    { recommendInfo: { avatar: '', avatarUrl: 'a.jpg', peopleCount: '12' } },
    DestinationItinerary,
    { recommendInfo: { avatar: '', peopleCount: 12 } },
  ],
  [{ classId: 4, placeState: '2' }, DestinationSelectItem, { countryClass: 4, placeState: 2 }],

  [{ explainId: 8, title: '冰川' }, DestinationExplainItem, { uid: '8', name: '冰川', url: '' }],
  [{ url: '', voiceUrl: 'a.mp3' }, DestinationExplainItem, { url: '' }],
  [{ voiceUrl: 'a.mp3' }, DestinationCityExplain, { url: 'a.mp3' }],
  [
    { lat: '31.2', lng: 121, coverImage: 'a' },
    DestinationCityPoi,
    { lat: 31.2, lng: 121, thumbnailUrl: 'a?/webp/thumbnail/300x' },
  ],

  [{ use_time: 90, label: '徒步,观景' }, DestinationPoiDetail, { useTime: 90, tags: ['徒步', '观景'] }],
  [{ useTime: '', label: 'a,b', labelList: ['c'] }, DestinationPoiDetail, { useTime: undefined, tags: ['c'] }],
  [
    { bookingInfo: [], goodsInfo: { inChina: 'true' } },
    DestinationPoiDetail,
    { bookingInfo: undefined, goodsInfo: { inChina: false } },
  ],
  [{ explainList: [{ voiceUrl: 'a.mp3' }] }, DestinationPoiDetail, { explainList: [{ url: 'a.mp3' }] }],
  [
    { distanceSource: 1.2, distance: 5, enName: 'Vik' },
    DestinationPoiAroundItem,
    { distance: 1.2, displayName: 'Vik' },
  ],
  [{ distance_source: '0.35', lat: '' }, DestinationPoiAroundItem, { distance: 0.35, lat: undefined }],

  [{ commentId: '', id: 881, score: '4' }, DestinationPoiCommentItem, { commentId: '881', rating: 4 }],
  [{ owner: 'TRUE', replyList: ['x', {}] }, DestinationPoiCommentItem, { owner: true, replyList: [{ commentId: '' }] }],
  [{ owner: 'yes' }, DestinationPoiCommentItem, { owner: false, clientInfo: { nickName: '', avatarUrl: '' } }],
  [{ replyUser: { nickName: '阿宁' } }, DestinationPoiCommentReply, { replyClientInfo: { nickName: '阿宁' } }],
  [{ clientInfo: null }, DestinationPoiCommentPreviewItem, { avatarUrl: '' }],

  [{ avatar: '', avatarUrl: 'a.jpg' }, DestinationChatMessage, { avatar: 'a.jpg' }],
  [{ msgId: 1024 }, DestinationChatRecord, { msgId: '1024', avatar: undefined }],
  [{ WxGroupQrImage: 'qr.png' }, DestinationGroup, { wxGroupQrImage: 'qr.png' }],
])('%j is read', (json, shape, record) => {
  expect(shape.fromJson(json)).toMatchObject(record);
});

test('groups can be joined by a QR picture of their own', () => {
  const groups = [' a ', 'a', '', 'NULL', undefined, 'b'].map(wxGroupQrImage => ({ wxGroupQrImage }));
  expect(joinableGroups(groups)).toEqual([groups[0], groups[5]]);
});

test.each([
  [true, true],
  [{ hasCommented: '1' }, true],
  [{ commented: 0 }, false],
  [null, false],
  [{}, false],
])('the answer %j to "has commented"', (payload, expected) => {
  expect(parseHasCommented(payload)).toBe(expected);
});

test('a route line is read from pairs and objects, without the points that are none', () => {
  const points = [['116.4', 39.9], [116.4], ['x', 1], { lng: 1, x: 9, lat: 2 }, { lon: 3, y: '4' }, { lng: 5 }, 7];
  const line = [
    [116.4, 39.9],
    [1, 2],
    [3, 4],
  ];
  expect(parsePathPoints(points)).toEqual(line);
  expect(parsePathPoints({ path: 'none', points })).toEqual(line);
  expect([parsePathPoints({}), parsePathPoints(undefined)]).toEqual([[], []]);
});
