/*
 * Answers the requests around login, the account, uploads and a few general lookups. A login by
 * phone takes two calls: sendSms stores a code in the visitor's smsCodes, and loginByPhone uses it
 * up and returns the payload with the user's token. A WeChat login either returns a known user at
 * once or hands out a bind token, with which bindPhone runs the same phone login.
 */
import { randomInt, randomUUID } from 'node:crypto';
import { type Call, type Calls, failure, placeAt } from '../call';
import { picture } from '../media/addresses';
import { keepUpload } from '../uploads';
import { questions } from '../world/account/questions';
import { dateAfter } from '../world/dates';
import { uid } from '../world/ids';
import type { User, World } from '../world/types';
import { weatherAt } from '../world/weather';
import { scrambledMapKey } from './map_key';
import { nations } from './nations';

const usersOf = ({ users }: World) => [...users.values()];

/** What the app stores about the login. */
const loginPayload = ({ token, phone, nickName, avatarUrl, identify, clientId }: User) => ({
  token,
  needBindPhone: false,
  phone,
  nickName,
  avatarUrl,
  identify,
  clientId,
  userId: clientId,
});

/** A user who has cancelled the account and comes back also starts without any data. */
function newUser(phone: string): User {
  // The id comes from a random UUID, not from the phone, so a number that is used again after
  // cancelling gets a different clientId.
  const clientId = uid('user', randomUUID());
  return {
    clientId,
    token: randomUUID(),
    phone,
    nickName: `旅行者${phone.slice(-4)}`,
    avatarUrl: picture('avatar', clientId),
    identify: clientId.slice(-8),
    location: '北京',
  };
}

/** The user with the phone number in the body, if the SMS code is right. A new number gets a new user. */
function loginByPhone({ body, world, visitor }: Call) {
  const phone = body.text('phone');
  const code = visitor.smsCodes.get(phone);
  // The app reads a failed login's payload too, and takes only an object.
  if (!code) throw failure({ msg: '验证码已失效，请重新获取', data: {} });
  if (body.text('smsCode') !== code) throw failure({ msg: '验证码错误，请重新输入', data: {} });
  // A code works once; a wrong one leaves it in place, so the user can try again.
  visitor.smsCodes.delete(phone);
  const user = usersOf(world).find(each => each.phone === phone) ?? newUser(phone);
  // For a known user this stores the same object under the same key; it matters for a new one.
  world.users.set(user.clientId, user);
  return loginPayload(user);
}

export const common: Calls = {
  'POST /app/common/sendSms': ({ body, visitor }) => {
    const phone = body.text('phone');
    // Mainland numbers need 11 digits starting with 1, others 5 to 14 digits.
    const form = body.text('nationCode', '86') === '86' ? /^1\d{10}$/ : /^\d{5,14}$/;
    if (!form.test(phone)) throw failure({ msg: '请输入正确的手机号' });
    // The upper bound is exclusive, so the code runs from 100000 to 999999 and has six digits.
    const code = String(randomInt(100_000, 1_000_000));
    visitor.smsCodes.set(phone, code);
    console.info(`短信验证码 ${phone}: ${code}`);
  },

  'POST /app/common/loginBySms': loginByPhone,

  'POST /app/common/weChatLogin': ({ body, world, visitor }) => {
    const code = body.text('code');
    if (code === '') throw failure({ msg: '微信授权已失效，请重试' });
    // Cancelled accounts have an empty phone, so the search passes over them.
    if (!code.startsWith('bind-')) return loginPayload(usersOf(world).find(({ phone }) => phone) as User);
    const token = randomUUID();
    visitor.bindTokens.add(token);
    return { token, needBindPhone: true };
  },

  'POST /app/common/bindPhone': call => {
    if (!call.visitor.bindTokens.has(call.token)) throw failure({ msg: '微信授权已失效，请重试', data: {} });
    const payload = loginByPhone(call);
    // Deleted after the login has succeeded: a mistyped SMS code throws earlier and leaves the
    // bind token usable for another try.
    call.visitor.bindTokens.delete(call.token);
    return payload;
  },

  'GET /app/common/smsNationList': () => nations,

  'GET /app/common/getMapKey': scrambledMapKey,

  'GET /app/common/getWeather': ({ query }) => {
    const date = query.text('fxDate') || dateAfter(new Date(), 0);
    if (Number.isNaN(Date.parse(date))) throw failure({ msg: '日期不正确' });
    return weatherAt(placeAt(query.text('lat'), query.text('lng')), date);
  },

  'POST /app/common/logout': ({ requireUser }) => {
    // Replacing the token ends the session; the next login returns the new one.
    requireUser().token = randomUUID();
  },

  /** What the user has written stays for others to read, but without the name. */
  'POST /app/common/cancelAccount': ({ requireUser }) => {
    // The record keeps its clientId, while the blank phone stops loginByPhone from finding it
    // again.
    Object.assign(requireUser(), { phone: '', token: randomUUID(), nickName: '已注销用户' });
  },

  'GET /app/common/getCustomerQA': () => questions,

  'POST /app/common/sendUserDemand': ({ body }) => {
    if (body.text('userDemand') === '' || body.text('userPhone') === '') throw failure({ msg: '请填写需求和手机号' });
    return true;
  },

  'POST /app/common/editUserInfo': ({ requireUser, body }) => {
    const user = requireUser();
    user.nickName = body.text('nickName', user.nickName);
    user.avatarUrl = body.text('avatarUrl', user.avatarUrl);
    return true;
  },

  'POST /app/common/uploadAvatar': call => keepUpload(call, 'file', 'image'),
  'POST /app/common/uploadImage': call => keepUpload(call, 'imageFile', 'image'),
  'POST /app/common/uploadTripRemarkImg': call => keepUpload(call, 'file', 'image'),
  'POST /app/common/uploadWorkOrderVideo': call => keepUpload(call, 'file', 'video'),
};
