import { randomUUID } from 'node:crypto';
import { type Call, type Calls, failure } from '../call';
import { Fields } from '../fields';
import {
  billsOf,
  bookkeepingDetail,
  bookkeepingPreview,
  currencies,
  exchangeRate,
  ownerOfBook,
  type Source,
} from '../world/bookkeeping_answers';
import { uid } from '../world/ids';
import { mayEdit } from '../world/trip_answers';

/** The expense book that the call names. */
function bookOf(call: Call): Source {
  const [sourceType = '', sourceUid = ''] = ['sourceType', 'sourceUid'].map(
    name => call.query.text(name) || call.body.text(name),
  );
  checkRights(call, { sourceType, sourceUid });
  return { sourceType, sourceUid };
}
/** Only those who may edit the trip or roadbook may use its expense book. */
function checkRights({ world, requireUser }: Call, source: Source) {
  const user = requireUser();
  const owner = ownerOfBook(world, source);
  if (!owner || !('collaborators' in owner ? mayEdit(owner, user) : owner.clientId === user.clientId))
    throw failure({ msg: '没有查看权限' });
}

function edit(call: Call) {
  const { world, body, requireUser } = call;
  const [source, { clientId }] = [bookOf(call), requireUser()];
  const sent = new Fields(Object.entries(body.raw('bookkeeping') ?? {}));
  const val = sent.int('val');
  if (val <= 0) throw failure({ msg: '请输入金额' });
  const earlier = billsOf(world, source).find(bill => bill.uid === sent.text('uid'));
  if (sent.text('uid') && !earlier) throw failure({ msg: '账单不存在' });
  const bill = {
    ...source,
    uid: earlier?.uid ?? uid('bill', randomUUID()),
    clientId: earlier?.clientId ?? clientId,
    type: sent.text('type'),
    val,
    currency: sent.text('currency', 'CNY'),
    spentAt: sent.text('spentAt'),
    rate: Number(sent.text('rate')) || 1,
    desc: sent.text('desc'),
  };
  world.bills = earlier ? world.bills.map(each => (each === earlier ? bill : each)) : [bill, ...world.bills];
}

function remove(call: Call) {
  const { world, query } = call;
  const bill = world.bills.find(each => each.uid === query.text('uid'));
  if (!bill) throw failure({ msg: '账单不存在' });
  checkRights(call, bill);
  world.bills = world.bills.filter(each => each !== bill);
}

function updateRates(call: Call) {
  const rates = (call.body.raw('currencyList') ?? []) as { sourceCurrency: string; rate: number }[];
  for (const bill of billsOf(call.world, bookOf(call)))
    bill.rate = rates.find(({ sourceCurrency }) => sourceCurrency === bill.currency)?.rate ?? bill.rate;
}

function updateSettlementCurrency(call: Call) {
  const source = bookOf(call);
  const settlementCurrency = call.body.text('settlementCurrency');
  if (!exchangeRate('CNY', settlementCurrency)) throw failure({ msg: '不支持该币种' });
  Object.assign(ownerOfBook(call.world, source) ?? {}, { settlementCurrency });
  for (const bill of billsOf(call.world, source)) bill.rate = exchangeRate(bill.currency, settlementCurrency);
}

/** The expense books of trips and roadbooks. */
export const bookkeeping: Calls = {
  'GET /app/trip/bookkeeping/preview': call => bookkeepingPreview(call.world, bookOf(call)),
  'GET /app/trip/bookkeeping/detail': call => bookkeepingDetail(call.world, bookOf(call)),
  'GET /app/trip/bookkeeping/currency/list': () => currencies,
  'GET /app/trip/bookkeeping/exchangeRate': ({ query }) => {
    const [sourceCurrency, targetCurrency] = [query.text('sourceCurrency'), query.text('targetCurrency')];
    return { sourceCurrency, targetCurrency, rate: exchangeRate(sourceCurrency, targetCurrency) };
  },
  'POST /app/trip/bookkeeping/edit': edit,
  'DELETE /app/trip/bookkeeping/delete': remove,
  'POST /app/trip/bookkeeping/exchangeRate/update': updateRates,
  'POST /app/trip/bookkeeping/settlementCurrency/update': updateSettlementCurrency,
};
