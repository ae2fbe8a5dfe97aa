import { earlierQuestions } from './assistant/questions';
import { replyTo } from './assistant/reply';
import { uid } from './ids';
import { found } from './lookup';
import type { Destination, Question, User, World } from './types';
import { mainUser } from './users';

/** Milliseconds that the assistant thinks. */
const thinking = 4000;

const asked = (world: World, destination: Destination, clientId: string, text: string, askedAt: number) => ({
  clientId,
  destUid: destination.countryUid,
  text,
  askedAt,
  reply: replyTo(world, destination, text),
  repliedAt: askedAt + thinking,
});

export function makeQuestions(world: World, now: Date): Question[] {
  const iceland = found(world.destinations, uid('destination', '冰岛'));
  return earlierQuestions.map(([hoursAgo, text]) =>
    asked(world, iceland, mainUser, text, now.getTime() - hoursAgo * 3_600_000),
  );
}

/** Answers the id of the conversation. */
export function ask(world: World, user: User, destination: Destination, text: string): string {
  world.questions.push(asked(world, destination, user.clientId, text, Date.now()));
  return uid('conversation', `${user.clientId}/${destination.countryUid}`);
}

const isOf = (user: User, destUid: string) => (question: Question) =>
  question.clientId === user.clientId && question.destUid === destUid;

export function forgetQuestions(world: World, user: User, destUid: string) {
  const isForgotten = isOf(user, destUid);
  world.questions = world.questions.filter(question => !isForgotten(question));
}

/** Questions and replies, newest first, and what the assistant does while one is still to come. */
export function conversationOf(world: World, user: User, destUid: string, now = Date.now()) {
  const questions = world.questions.filter(isOf(user, destUid));
  const messages = questions.flatMap(({ text, askedAt, reply, repliedAt }) => [
    { type: 'UserInput', content: text, createTime: askedAt },
    ...(now >= repliedAt ? [{ type: 'AssistantReply', content: reply, createTime: repliedAt }] : []),
  ]);
  const last = questions.at(-1);
  const isWaiting = last !== undefined && now < last.repliedAt;
  const notice = last && now < last.askedAt + thinking / 2 ? '正在理解您的问题…' : '正在翻阅路书和攻略…';
  return { messages: messages.reverse(), notice: isWaiting ? notice : undefined };
}
