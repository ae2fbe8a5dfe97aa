import { expect, test } from 'vitest';
import type { JsonObject } from '../../../utils/json';
import {
  destinationChatMessageFromJson,
  destinationChatRecordFromJson,
  destinationGroupFromJson,
  joinableGroups,
} from './chat_group_models';
import {
  destinationCityExplainFromJson,
  destinationCityPoiFromJson,
  destinationExplainItemFromJson,
} from './city_models';
import {
  destinationPoiCommentItemFromJson,
  destinationPoiCommentPreviewItemFromJson,
  destinationPoiCommentReplyFromJson,
  hasCommentedFromJson,
} from './comment_models';
import {
  destinationDetailFromJson,
  destinationItineraryFromJson,
  destinationSelectItemFromJson,
} from './destination_models';
import { destinationPoiAroundItemFromJson, parsePathPoints } from './poi_around_models';
import { destinationPoiDetailFromJson } from './poi_models';

type Case = [read: (json: JsonObject) => object, json: JsonObject, record: object];

test.each<Case>([
  [
    destinationDetailFromJson,
    { articleList: [{ uid: 1 }, 3, { uid: 'b' }] },
    { articleList: [{ uid: '1' }, { uid: 'b' }] },
  ],
  [
    destinationDetailFromJson,
    { articleList: {}, cnName: null },
    { articleList: [], cnName: '', coverImage: undefined },
  ],

  [destinationItineraryFromJson, { labelList: ['环线', 3], dayNumber: 3.7 }, { labelText: '环线 | 3', dayNumber: 3 }],
  [
    destinationItineraryFromJson,
    { recommendInfo: '推荐' },
    { labelText: '', thumbnailUrl: '', recommendInfo: undefined },
  ],
  [
    destinationItineraryFromJson,
    { recommendInfo: { avatar: '', avatarUrl: 'a.jpg', peopleCount: '12' } },
    { recommendInfo: { avatar: '', peopleCount: 12 } },
  ],
  [destinationSelectItemFromJson, { classId: 4, placeState: '2' }, { countryClass: 4, placeState: 2 }],

  [destinationExplainItemFromJson, { explainId: 8, title: '冰川' }, { uid: '8', name: '冰川', url: '' }],
  [destinationExplainItemFromJson, { url: '', voiceUrl: 'a.mp3' }, { url: '' }],
  [destinationCityExplainFromJson, { voiceUrl: 'a.mp3' }, { url: 'a.mp3' }],
  [
    destinationCityPoiFromJson,
    { lat: '31.2', lng: 121, coverImage: 'a' },
    { lat: 31.2, lng: 121, thumbnailUrl: 'a?/webp/thumbnail/300x' },
  ],

  [destinationPoiDetailFromJson, { use_time: 90, label: '徒步,观景' }, { useTime: 90, tags: ['徒步', '观景'] }],
  [destinationPoiDetailFromJson, { useTime: '', label: 'a,b', labelList: ['c'] }, { useTime: undefined, tags: ['c'] }],
  [
    destinationPoiDetailFromJson,
    { bookingInfo: [], goodsInfo: { inChina: 'true' } },
    { bookingInfo: undefined, goodsInfo: { inChina: false } },
  ],
  [destinationPoiDetailFromJson, { explainList: [{ voiceUrl: 'a.mp3' }] }, { explainList: [{ url: 'a.mp3' }] }],
  [
    destinationPoiAroundItemFromJson,
    { distanceSource: 1.2, distance: 5, enName: 'Vik' },
    { distance: 1.2, displayName: 'Vik' },
  ],
  [destinationPoiAroundItemFromJson, { distance_source: '0.35', lat: '' }, { distance: 0.35, lat: undefined }],

  [destinationPoiCommentItemFromJson, { commentId: '', id: 881, score: '4' }, { commentId: '881', rating: 4 }],
  [
    destinationPoiCommentItemFromJson,
    { owner: 'TRUE', replyList: ['x', {}] },
    { owner: true, replyList: [{ commentId: '' }] },
  ],
  [destinationPoiCommentItemFromJson, { owner: 'yes' }, { owner: false, clientInfo: { nickName: '', avatarUrl: '' } }],
  [destinationPoiCommentReplyFromJson, { replyUser: { nickName: '阿宁' } }, { replyClientInfo: { nickName: '阿宁' } }],
  [destinationPoiCommentPreviewItemFromJson, { clientInfo: null }, { avatarUrl: '' }],

  [destinationChatMessageFromJson, { avatar: '', avatarUrl: 'a.jpg' }, { avatar: 'a.jpg' }],
  [destinationChatRecordFromJson, { msgId: 1024 }, { msgId: '1024', avatar: undefined }],
  [destinationGroupFromJson, { WxGroupQrImage: 'qr.png' }, { wxGroupQrImage: 'qr.png' }],
])('%o reads %j', (read, json, record) => {
  expect(read(json)).toMatchObject(record);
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
  expect(hasCommentedFromJson(payload)).toBe(expected);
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
