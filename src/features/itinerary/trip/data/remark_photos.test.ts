import { beforeEach, expect, test, vi } from 'vitest';
import { ApiException } from '../../../../network/api_exception';
import { freshDevice } from '../../../../testing/device';
import { toast } from '../../../../utils/toast';
import { itineraryApiProvider } from './itinerary_api';
import { uploadRemarkPhotos } from './remark_photos';

const refused = () => Promise.reject(new ApiException('图片太大', { status: 200, code: 500 }));
const unanswered = () => Promise.reject(new ApiException('网络连接超时，请稍后重试'));
const arrives = async (path: string) => path.toUpperCase();

beforeEach(freshDevice);

test.each([
  ['after a photo that the server refuses, the others are sent', [arrives, refused, arrives], 'ac', true],
  ['after a photo that gets no address, the others are sent', [async () => '', arrives, arrives], 'bc', true],
  ['after a photo without an answer, no other is sent', [arrives, unanswered, arrives], 'a', true],
  ['all photos arrive', [arrives, arrives, arrives], 'abc', false],
])('%s', async (_, answers, arrived, isTold) => {
  const upload = vi.spyOn(itineraryApiProvider(), 'uploadTripRemarkImage');
  for (const answer of answers) upload.mockImplementationOnce(answer);
  const tell = vi.spyOn(toast, 'text').mockReset();
  const addresses: string[] = [];
  await uploadRemarkPhotos(['a', 'b', 'c'], address => addresses.push(address), new AbortController().signal);
  expect(addresses.join('')).toBe(arrived.toUpperCase());
  expect(tell).toHaveBeenCalledTimes(isTold ? 1 : 0);
});

test('a cancelled upload shows no error and sends no further photo', async () => {
  const cancel = new AbortController();
  const upload = vi.spyOn(itineraryApiProvider(), 'uploadTripRemarkImage').mockImplementation(() => {
    cancel.abort();
    return refused();
  });
  const tell = vi.spyOn(toast, 'text').mockReset();
  await uploadRemarkPhotos(['a', 'b'], () => {}, cancel.signal);
  expect(upload).toHaveBeenCalledOnce();
  expect(tell).not.toHaveBeenCalled();
});
