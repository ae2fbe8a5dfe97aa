import { beforeEach, expect, test, vi } from 'vitest';
import { ApiException } from '../../../network/api_exception';
import { later } from '../../../testing/answers';
import { freshDevice, logInAs } from '../../../testing/device';
import { Events } from '../../../utils/events';
import { WorkOrderForm, withPicked } from './work_order_form';
import { WorkOrderDetail } from './work_order_models';

/** The requests to the server, in their order. */
let asked: unknown[];
const uploadImage = vi.fn();
const uploadVideo = vi.fn();
const create = vi.fn();
/** The tickets on the server. */
let stored: WorkOrderDetail[];
const api = {
  uploadImage,
  uploadVideo,
  create,
  getPage: async () => ({ data: stored, total: stored.length }),
  getDetail: async (id: string) => stored.find(({ workOrderId }) => workOrderId === id) as WorkOrderDetail,
  changed: new Events(),
};
const newForm = (source?: string) => new WorkOrderForm(api, source);

beforeEach(async () => {
  await freshDevice();
  await logInAs(1);
  asked = [];
  stored = [];
  create.mockReset().mockImplementation(async ticket => void asked.push(ticket));
  for (const upload of [uploadImage, uploadVideo])
    upload.mockReset().mockImplementation(async path => {
      asked.push(path);
      return `url of ${path}`;
    });
});

test('pictures go one by one, then the video, then the ticket with all of them', async () => {
  const form = newForm('  ');
  form.change({ content: ' 好用 ' });
  form.attach(['b.jpg', 'v.MP4', 'a.jpg']);
  expect(await form.submit()).toBe('');
  const images = ['url of b.jpg', 'url of a.jpg'];
  const sourcePage = '个人中心-意见反馈';
  expect(asked).toEqual(['b.jpg', 'a.jpg', 'v.MP4', { content: '好用', images, videoUrl: 'url of v.MP4', sourcePage }]);
});

test.each([
  ['a picture without an address', () => uploadImage.mockResolvedValueOnce(''), '附件上传失败，请重试'],
  ['a video without an address', () => uploadVideo.mockResolvedValueOnce(''), '附件上传失败，请重试'],
  ['a refusal', () => uploadVideo.mockRejectedValueOnce(new ApiException('视频太长')), '视频太长'],
  ['any other failure', () => uploadImage.mockRejectedValueOnce(new TypeError('x')), '提交失败，请稍候重试'],
])('after %s nothing is sent and all of it stays', async (_, fail, message) => {
  const form = newForm();
  form.change({ content: '好用' });
  form.attach(['a.jpg', 'v.mp4']);
  const listChanged = vi.fn();
  api.changed.listen(listChanged);
  fail();
  expect(await form.submit()).toBe(message);
  expect(asked).not.toContainEqual(expect.objectContaining({ content: '好用' }));
  expect(listChanged).not.toHaveBeenCalled(); // a list that cannot be loaded would hide the message
  expect(form.state).toMatchObject({ content: '好用', images: ['a.jpg'], video: 'v.mp4', isSubmitting: false });
});

test('a ticket that has arrived although its answer was lost is not sent twice, unless it was changed since', async () => {
  let form = newForm();
  form.change({ content: '好用', images: ['a.jpg'] });
  create.mockRejectedValueOnce(new ApiException('没有网络'));
  expect(await form.submit()).toBe('没有网络');
  form = newForm(); // the app was killed
  stored = [WorkOrderDetail.fromJson({ workOrderId: 7, content: '好用', images: ['url of a.jpg'] })];
  form.attach(['b.jpg']);
  expect(await form.submit()).toContain('上一次的内容已发送成功');
  expect(asked).toEqual(['a.jpg']);
  expect(await form.submit()).toBe('');
  expect(create).toHaveBeenCalledTimes(2);

  form.change({ content: '很好用', images: [] });
  create.mockImplementationOnce(async () => {
    stored = [WorkOrderDetail.fromJson({ workOrderId: 8, content: '很好用' }), ...stored];
    throw new ApiException('没有网络');
  });
  expect(await form.submit()).toBe('');
});

test('what one user wrote is never sent as another', async () => {
  const form = newForm();
  form.change({ content: '好用', images: ['a.jpg'] });
  const upload = later<string>();
  uploadImage.mockReturnValueOnce(upload.promise);
  const sent = form.submit();
  form.close();
  await logInAs(2);
  upload.give('url');
  expect(await sent).toBe('登录已变化，请重新提交');
  expect(asked).toEqual([]);
  expect(newForm().state.content).toBe('');
});

test('after a restart the text is back on the page where it was written, and only there', () => {
  newForm('POI详情-喀纳斯湖').change({ content: '路封了', images: ['a.jpg'] });
  expect(newForm().state.content).toBe('');
  const form = newForm('POI详情-喀纳斯湖');
  expect(form.state).toMatchObject({ content: '路封了', images: ['a.jpg'] });
  form.close();
  expect(newForm('POI详情-喀纳斯湖').state.content).toBe('');
});

test('if the user leaves while a ticket is being sent, its text comes back only after a failure', async () => {
  const write = () => {
    const form = newForm();
    form.change({ content: '路封了', images: ['a.jpg'] });
    const sent = form.submit();
    form.close();
    form.attach(['b.jpg']); // this picture was still being copied into the app
    const next = newForm();
    expect(next.state.content).toBe('');
    next.change({ content: '好用' });
    next.close();
    return sent;
  };
  await write();
  expect(newForm().state.content).toBe('');
  uploadImage.mockRejectedValueOnce(new ApiException('没有网络'));
  await write();
  expect(newForm().state).toMatchObject({ content: '路封了', images: ['a.jpg', 'b.jpg'] });
});

const six = ['1', '2', '3', '4', '5', '6'];
test.each([
  [[], '', [...six, '7'], { images: six, video: '', hasRoom: false }],
  [[], '', ['1', 'a.mov', 'b.mov'], { images: ['1'], video: 'a.mov', hasRoom: false }],
  [six, '', ['/x/Video/9'], { images: six, video: '/x/Video/9', hasRoom: true }],
  [six, '', ['7'], { images: six, video: '', hasRoom: false }],
  [['1'], 'a.mov', ['2'], { images: ['1', '2'], video: 'a.mov', hasRoom: true }],
])('with the pictures %j and the video "%s", the user picks %j', (images, video, picked, expected) => {
  expect(withPicked({ images, video }, picked)).toEqual(expected);
});
