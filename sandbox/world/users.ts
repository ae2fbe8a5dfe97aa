import { picture } from '../media/addresses';
import { uid } from './ids';
import type { User } from './types';

/** The first is the main sample user, to whom the own trips belong; the second writes the operator's templates. */
const people: [phone: string, nickName: string, location: string][] = [
  ['13800138000', '山野慢行', '上海'],
  ['13900139000', '路书设计师小满', '北京'],
  ['13700137001', '林间鹿', '浙江'],
  ['13700137002', '老周的后备箱', '四川'],
  ['13700137003', '阿树在路上', '广东'],
  ['13700137004', '一颗青柠', '江苏'],
  ['13700137005', '大橘出门了', '北京'],
  ['13700137006', '赵同学不迷路', '陕西'],
  ['13700137007', '南方的雪', '福建'],
  ['13700137008', '盐汽水', '湖北'],
  ['13700137009', '带娃看世界的陈妈', '山东'],
  ['13700137010', '胶片与咖啡', '重庆'],
  ['13700137011', '北纬六十六度', '辽宁'],
  ['13700137012', '退休以后', '天津'],
  ['13700137013', '丢三落四', '河南'],
];

export function makeUsers(): User[] {
  return people.map(([phone, nickName, location], index) => ({
    clientId: uid('user', phone),
    token: uid('token', phone),
    phone,
    nickName,
    avatarUrl: picture('avatar', nickName),
    identify: String(10_086_521 + index * 3_407),
    location,
  }));
}

export const mainUser = uid('user', '13800138000');
export const designer = uid('user', '13900139000');

/** The `clientId` of the sample user of this name. */
export function userNamed(nickName: string): string {
  const person = people.find(([, name]) => name === nickName);
  if (!person) throw new Error(`no sample user is called ${nickName}`);
  return uid('user', person[0]);
}
