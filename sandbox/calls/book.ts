import { type Calls, failure } from '../call';
import { myRoadbooks } from '../world/roadbook_answers';

export const book: Calls = {
  'GET /app/book/getMyBook': ({ world, requireUser }) => myRoadbooks(world, requireUser()),
  'DELETE /app/book/deleteBook': ({ world, query, requireUser }) => {
    const { clientId } = requireUser();
    const bookUid = query.text('bookUid');
    if (world.roadbooks.get(bookUid)?.clientId !== clientId) throw failure({ msg: '路书不存在' });
    world.roadbooks.delete(bookUid);
  },
};
