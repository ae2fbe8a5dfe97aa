import { beforeEach, expect, test, vi } from 'vitest';
import { ApiException } from '../../../network/api_exception';
import { answer, later } from '../../../testing/answers';
import { freshDevice, logInAs } from '../../../testing/device';
import { CommentForm, problemOf } from './comment_form';

const uploadPoiCommentImage = vi.fn();
const submitComment = vi.fn();
const newForm = (poiUid = '1') => new CommentForm({ uploadPoiCommentImage }, { submitComment }, poiUid);
const words = { rating: 4, content: ' 好 ' };

/** The uploads in the order of their start. The test ends them. */
let uploads: ReturnType<typeof later<{ data: string }>>[];
async function end(index: number, url: string) {
  await vi.waitFor(() => expect(uploads.length).toBeGreaterThan(index));
  uploads[index]?.give(answer(url));
}
const shown = (form: CommentForm) =>
  form.state.pictures.map(
    ({ path, url, status }) => `${path ?? ''}${url ? `=${url}` : ''}${status === 'failed' ? '!' : ''}`,
  );

let form: CommentForm;
beforeEach(async () => {
  await freshDevice();
  vi.resetAllMocks();
  uploads = [];
  uploadPoiCommentImage.mockImplementation(() => {
    const upload = later<{ data: string }>();
    uploads.push(upload);
    return upload.promise;
  });
  submitComment.mockResolvedValue('');
  form = newForm();
});

test('an uploaded picture stays at its place when others are moved, replaced or removed meanwhile', async () => {
  const picked = form.addPictures(['a', 'b']);
  await end(0, 'A');
  await vi.waitFor(() => expect(shown(form)).toEqual(['a=A', 'b']));
  form.movePicture(1, 0);
  const [b] = form.state.pictures;
  await vi.waitFor(() => expect(uploads).toHaveLength(2));
  form.replacePicture(b as never, 'c');
  expect(shown(form)).toEqual(['c', 'a=A']);
  await end(1, 'B');
  await picked;
  expect(shown(form)).toEqual(['c', 'a=A']);
  await end(2, '');
  await vi.waitFor(() => expect(shown(form)).toEqual(['c!', 'a=A']));
  form.removePicture(form.state.pictures[0] as never);
  expect(shown(form)).toEqual(['a=A']);
});

test('a comment takes at most nine pictures', async () => {
  uploadPoiCommentImage.mockImplementation(async path => answer(path.toUpperCase()));
  await form.addPictures([...'abcdefgh']);
  await form.addPictures(['i', 'j', 'k']);
  expect(shown(form).at(-1)).toBe('i=I');
  expect(form.state.pictures).toHaveLength(9);
});

test('if the server does not answer, all picked pictures fail at once; removing one lets the others go on', async () => {
  const noAnswer = new ApiException('网络连接超时，请稍后重试');
  const picked = form.addPictures(['a', 'b', 'c']);
  await vi.waitFor(() => expect(uploads).toHaveLength(1));
  uploads[0]?.fail(noAnswer);
  await picked;
  expect(shown(form)).toEqual(['a!', 'b!', 'c!']);
  expect(uploads).toHaveLength(1);

  uploadPoiCommentImage.mockImplementationOnce((_, cancel: AbortSignal) => {
    const upload = later<never>();
    cancel.addEventListener('abort', () => upload.fail(noAnswer));
    return upload.promise;
  });
  form.addPictures(['d', 'e']);
  await vi.waitFor(() => expect(uploadPoiCommentImage).toHaveBeenCalledTimes(2));
  form.removePicture(form.state.pictures.at(-1) as never);
  await end(1, 'E');
  await vi.waitFor(() => expect(shown(form)).toEqual(['a!', 'b!', 'c!', 'e=E']));
});

test('the comment waits until all pictures are uploaded', async () => {
  form.write(words);
  form.addPictures(['a', 'b']);
  const sent = form.submit();
  expect(await form.submit()).toBeUndefined(); // the second tap
  await end(0, 'A');
  await vi.waitFor(() => expect(uploads).toHaveLength(2));
  expect(submitComment).not.toHaveBeenCalled();
  await end(1, 'B');
  expect(await sent).toBe('');
  expect(submitComment.mock.calls).toEqual([['好', ['A', 'B'], 4]]);
  expect(form.state).toMatchObject({ rating: 0, content: '', pictures: [], work: undefined });
});

test('the comment is not sent if a picture fails meanwhile; the next try leaves that picture out', async () => {
  form.write(words);
  form.addPictures(['a']);
  const sent = form.submit();
  await end(0, '');
  expect(await sent).toBe('图片上传失败');
  expect(submitComment).not.toHaveBeenCalled();
  submitComment.mockResolvedValueOnce('提交失败');
  expect(await form.submit()).toBe('提交失败');
  expect(form.state).toMatchObject({ ...words, work: undefined });
  expect(await form.submit()).toBe('');
  expect(submitComment).toHaveBeenLastCalledWith('好', [], 4);
});

test('who leaves the form while pictures are on their way sends nothing', async () => {
  form.write(words);
  const picked = form.addPictures(['a']);
  const sent = form.submit();
  form.takeBack();
  await end(0, 'A');
  await picked;
  expect(await sent).toBeUndefined();
  expect(submitComment).not.toHaveBeenCalled();
  expect(form.state).toMatchObject({ ...words, pictures: [{ url: 'A' }], work: undefined });
});

test('what was written comes back after the app has ended, but not for somebody else', async () => {
  await logInAs(1);
  form.write(words);
  const picked = form.addPictures(['a', 'b']);
  await end(0, 'A');
  await vi.waitFor(() => expect(uploads).toHaveLength(2));
  const later = newForm();
  expect(later.state).toMatchObject({ ...words, pictures: [{ url: 'A', status: 'uploaded' }] });
  expect(newForm('2').state.content).toBe('');
  await logInAs(2);
  for (const known of [form, later, newForm()]) expect(known.state).toMatchObject({ rating: 0, pictures: [] });
  await end(1, 'B');
  await picked;
  expect(newForm().state.pictures).toEqual([]);
});

test.each([
  [0, '好', '请选择评分'],
  [3, '   ', '请输入评论内容'],
  [3, '😀'.repeat(151), '评论内容不能超过300字'],
  [3, '😀'.repeat(150), undefined],
])('%i stars and %s', (rating, content, problem) => {
  expect(problemOf({ rating, content, pictures: [] })).toBe(problem);
});
