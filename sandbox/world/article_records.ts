import { type PictureKind, picture, video } from '../media/addresses';
import { uid } from './ids';
import type { ArticleSource } from './sources';
import type { Article, ArticleBlock } from './types';

/** Blocks that show another record of the world, by the Chinese name of that record. */
const referring = ['poi', 'city', 'trip', 'article'] as const;

/** Splits "a | b | c". */
const fieldsOf = (text: string) => text.split('|').map(field => field.trim());

function blockOf(kind: string, text: string): ArticleBlock {
  const reference = referring.find(each => each === kind);
  if (reference) return { type: reference, uid: uid(reference, text) };
  if (kind === 'audio') return { type: 'audio', uid: uid('explain', text) };
  if (kind === 'video') return { type: 'video', url: video(text) };
  if (kind === 'website') {
    const [content, url] = fieldsOf(text);
    return { type: 'website', content, url };
  }
  if (kind === 'place') {
    const [name = '', enName, at = '', drawing, content] = fieldsOf(text);
    const [lng, lat] = at.split(',').map(Number);
    return { type: 'place', name, enName, content, url: picture(drawing as PictureKind, name), lng, lat };
  }
  const [, drawing] = /^image (\w+)$/.exec(kind) ?? [];
  if (!drawing) throw new Error(`no block of an article is called ${kind}`);
  return { type: 'image', url: picture(drawing as PictureKind, text), content: text };
}

const htmlOf = (line: string) => (line.startsWith('<') ? line : `<p>${line}</p>`);

/** The blocks of a body; text lines in a row make one block. */
function blocksOf(body: string): ArticleBlock[] {
  const blocks: ArticleBlock[] = [];
  const addText = (html: string) => {
    const last = blocks.at(-1);
    if (last?.type === 'text') last.content += html;
    else blocks.push({ type: 'text', content: html });
  };
  for (const line of body.trim().split('\n')) {
    const [, kind, text = ''] = /^\[([^\]]+)\] (.+)$/.exec(line) ?? [];
    if (kind) blocks.push(blockOf(kind, text));
    else if (line.startsWith('## ')) blocks.push({ type: 'title', content: line.slice(3) });
    else if (line.startsWith('- ')) addText(`<ul><li>${line.slice(2)}</li></ul>`);
    else addText(htmlOf(line));
  }
  return blocks.map(block =>
    block.type === 'text' ? { ...block, content: block.content?.replaceAll('</ul><ul>', '') } : block,
  );
}

export function makeArticle(source: ArticleSource, countryUid: string): Article {
  const contentList = blocksOf(source.body);
  return {
    articleUid: uid('article', source.name),
    name: source.name,
    coverImage: picture(source.cover, source.name),
    createBy: source.createBy,
    countryUid,
    cityUid: source.city && uid('city', source.city),
    poiUids: contentList.flatMap(({ type, uid: poiUid }) => (type === 'poi' && poiUid ? [poiUid] : [])),
    top: source.top === true,
    contentList,
  };
}
