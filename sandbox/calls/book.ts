import { type Call, type Calls, failure } from '../call';
import { myRoadbooks, roadbookDetail, roadbookGallery, roadbookMap, roadbookPdf } from '../world/roadbook_answers';

function bookOf({ world, query }: Call) {
  const book = world.roadbooks.get(query.text('bookUid'));
  if (!book) throw failure({ msg: '路书不存在' });
  return book;
}

export const book: Calls = {
  'GET /app/book/getMyBook': ({ world, requireUser }) => myRoadbooks(world, requireUser()),
  'GET /app/book/getBookDetail': call => roadbookDetail(call.world, bookOf(call)),
  'GET /app/book/getMapOverview': call => roadbookMap(bookOf(call)),
  'GET /app/book/getBookImage': call => roadbookGallery(call.world, bookOf(call)),
  'GET /app/book/downloadPdfBook': call => roadbookPdf(bookOf(call)),
  'DELETE /app/book/deleteBook': ({ world, query, requireUser }) => {
    const { clientId } = requireUser();
    const bookUid = query.text('bookUid');
    if (world.roadbooks.get(bookUid)?.clientId !== clientId) throw failure({ msg: '路书不存在' });
    world.roadbooks.delete(bookUid);
  },
};
