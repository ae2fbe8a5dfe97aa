import { expect, test } from 'vitest';
import { replies } from './assistant/replies';
import { replyTo } from './assistant/reply';
import { openDestinations } from './destination_answers';
import { createWorld } from './world';

test('the assistant has its own reply to every question that a destination offers, and knows what it recommends', () => {
  const world = createWorld();
  for (const destination of openDestinations(world)) {
    const { aiQuestionList } = destination;
    expect(Object.keys(replies)).toEqual(expect.arrayContaining(aiQuestionList));
    for (const question of aiQuestionList)
      expect(replyTo(world, destination, question).cardInfo.length).toBeGreaterThan(1);
  }
});
