import { expect, test, vi } from 'vitest';
import { CustomerQaListNotifier } from './customer_qa_list';
import { type CustomerQa, parseQaList } from './customer_service_api';

const known = { question: '怎么退款？', answer: '请联系客服。' };

test('questions that did not come are asked for again, and those that came are not', async () => {
  const getCustomerQaList = vi.fn(async (): Promise<CustomerQa[]> => [known]);
  getCustomerQaList.mockRejectedValueOnce(new Error('no network'));
  const list = new CustomerQaListNotifier({ getCustomerQaList });
  await list.load();
  expect(list.state).toMatchObject({ status: 'failed', errorMessage: '加载常见问题失败，请稍候重试' });
  await Promise.all([list.load(), list.load()]);
  await list.load();
  expect(list.state).toMatchObject({ status: 'loaded', value: [known], errorMessage: undefined });
  expect(getCustomerQaList).toHaveBeenCalledTimes(2);
});

test.each([
  [[{ Q: '怎么退款？', A: '请联系客服。' }, 'x', null], [known]],
  [{ list: [{ title: '怎么退款？', q: null, content: '请联系客服。' }] }, [known]],
  [[{ q: 1, title: 2 }], [{ question: '1', answer: '' }]],
  [{ rows: [{}] }, []],
  [null, []],
])('the questions in %j', (payload, expected) => {
  expect(parseQaList(payload)).toEqual(expected);
});
