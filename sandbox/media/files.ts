import { readdirSync, readFileSync } from 'node:fs';
import { join, relative } from 'node:path';
import { Random } from '../random';
import { makePdf } from './pdf';
import { drawPoster } from './poster';
import { drawQrCode } from './qr_code';
import { webPage } from './web_pages';

export interface MediaFile {
  type: string;
  bytes: Buffer;
}

const types = new Map([
  ['webp', 'image/webp'],
  ['svg', 'image/svg+xml'],
  ['mp3', 'audio/mpeg'],
  ['mp4', 'video/mp4'],
  ['pdf', 'application/pdf'],
]);

/** The files of a folder by their path without the ending: the ending in the app may name another format. */
function filesIn(folder: string): Map<string, string> {
  const root = join(import.meta.dirname, folder);
  const files = readdirSync(root, { recursive: true, withFileTypes: true }).filter(entry => entry.isFile());
  const paths = files.map(({ parentPath, name }) => join(parentPath, name));
  return new Map(paths.map(path => [relative(root, path).replace(/\.\w+$/, ''), path]));
}

const known = new Map<string, MediaFile>();

function read(path = ''): MediaFile | undefined {
  const type = types.get(path.split('.').at(-1) ?? '');
  if (!type) return undefined;
  const file = known.get(path) ?? { type, bytes: readFileSync(path) };
  known.set(path, file);
  return file;
}

/** What the app names by a fixed path on the operator's storage host. */
const storage = filesIn('storage');

/** Tickets, vouchers and contracts of roadbooks. */
const documents = filesIn('documents');

/** Pictures and recordings, several of each kind: "lake-1", "lake-2" … */
const media = new Map([...filesIn('pictures'), ...filesIn('recordings')]);
const counts = new Map<string, number>();
for (const name of media.keys()) {
  const [kind = ''] = name.split('-');
  counts.set(kind, (counts.get(kind) ?? 0) + 1);
}

/** One of the files of a kind. Numbers go through them in order. Any other name always gives the same file. */
function mediaFile(kind: string, name: string): MediaFile | undefined {
  const count = counts.get(kind);
  if (!count) return undefined;
  const number = /^\d+$/.test(name) ? (Number(name) + count - 1) % count : new Random(name).int(0, count - 1);
  return read(media.get(`${kind}-${number + 1}`));
}

/** The file at this path of the operator's hosts. */
export function fileAt(path: string): MediaFile | undefined {
  const page = webPage(path);
  if (page) return { type: 'text/html; charset=utf-8', bytes: Buffer.from(page) };
  const [, kind, part] = /^\/media\/([a-z]+)\/([^/]+)\.\w+$/.exec(path) ?? [];
  if (!kind || !part) return read(storage.get(path.slice(1).replace(/\.\w+$/, '')));
  const name = decodeURIComponent(part);
  if (kind === 'qrcode') return { type: 'image/png', bytes: drawQrCode(name) };
  if (kind === 'pdf') return read(documents.get(name)) ?? plainPdf(name);
  if (kind === 'poster') return posterOf(name);
  return mediaFile(kind, name);
}

function posterOf(name: string): MediaFile | undefined {
  const [photo, title = '', text = ''] = name.split('\n');
  const file = fileAt(`/media/${photo}`);
  return file && { type: 'image/svg+xml', bytes: Buffer.from(drawPoster(file, title, text)) };
}

/** A simple document, for names without a prepared file. */
const plainPdf = (name: string): MediaFile => ({
  type: 'application/pdf',
  bytes: makePdf(`# ${name}\n${packingList}`),
});

const packingList = `
证件：护照或身份证、驾照原件与翻译件、酒店与租车订单
衣物：冲锋衣、保暖层、防滑鞋、手套和帽子
电器：充电宝、转换插头、车载充电器、相机电池
药品：感冒药、肠胃药、晕车药、创可贴，高原再带一罐氧气
车上：饮用水、热水壶、零食、垃圾袋、离线地图
出发前一天：看天气和路况，加满油，告诉家人行程`;
