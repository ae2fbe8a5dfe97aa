import { isValidElement } from 'react';
import { expect, test } from 'vitest';
import { inPhrases } from './line_breaks';

const textOf = (part: unknown) => (isValidElement<{ children: string }>(part) ? part.props.children : part);

test.each([
  ['删除后不可恢复，是否继续？', ['删除后不可恢复，', '是否继续？']],
  [
    '这条备注又被改为：\n天气真好！！带伞\n继续吗',
    ['这条备注又被改为：', '\n', '天气真好！！', '带伞', '\n', '继续吗'],
  ],
  ['路书“走吧！”，已删除。（共3天）', ['路书“走吧！”，', '已删除。（共3天）']],
  ['删除【第6天·大理 · 喜洲+双廊-沙溪】吗?', ['删除【第6天·', '大理 ·', ' ', '喜洲+', '双廊-', '沙溪】吗?']],
  ['2027-01-03 3-5人', ['2027-01-03 3-5人']],
])('the phrases of "%s" keep their punctuation', (text, phrases) => {
  expect([inPhrases(text)].flat().map(textOf)).toEqual(phrases);
});
