/*
 * Shows how the image widgets treat good, missing and forbidden addresses. A button first stores
 * two pictures in the app's files, and the images appear only when that is done, since otherwise
 * the stored ones would be requested too early. The rest of the page tries fixed boxes and a
 * placeholder taller than its picture.
 */
import { useState } from 'react';
import { files } from '../../src/platform/files';
import { AppCachedNetworkImage, NetworkImageBox } from '../../src/widgets/cached_image';

const web = (name: string) => `${location.origin}/media/${name}.jpg`;
const stored = '/documents/routebook_offline_cache/article_images/lake';

async function store() {
  const picture = await fetch(web('lake/1'));
  await files.write(stored, await picture.blob());
  // This file really exists outside /documents. If the address with ".." shows no picture, its
  // path is the reason and not a missing file.
  await files.write('/elsewhere/secret', await (await fetch(web('lake/2'))).blob());
}

const addresses: Record<string, string> = {
  网络图片: web('lake/7'),
  离线图片: `file://${stored}`,
  相对路径: 'documents/routebook_offline_cache/article_images/lake',
  不存在: web('nothing/1'),
  已删除: '/documents/gone',
  应用之外: '/documents/../elsewhere/secret',
  空地址: '',
};

const placeholder = <div style={{ background: '#e6eef9' }} />;

export default function Images() {
  const [isReady, setReady] = useState(false);
  if (!isReady)
    return (
      <button type="button" style={{ padding: 16 }} onClick={() => store().then(() => setReady(true))}>
        保存图片
      </button>
    );
  return (
    <div style={{ display: 'grid', gridTemplateColumns: '1fr 1fr', gap: 12, padding: 12 }}>
      {Object.entries(addresses).map(([name, imageUrl]) => (
        <figure key={name}>
          <AppCachedNetworkImage
            imageUrl={imageUrl}
            height={90}
            alt={name}
            placeholder={placeholder}
            errorView={<span>{name}：无法显示</span>}
          />
        </figure>
      ))}
      <NetworkImageBox imageUrl={web('hotel/3')} width={110} height={148} />
      <NetworkImageBox imageUrl="" width={110} height={148} />
      <NetworkImageBox imageUrl={web('nothing/2')} width={110} height={148} />
      <AppCachedNetworkImage
        imageUrl={web('snow/3')}
        alt="比占位更扁"
        placeholder={<div style={{ height: 300, background: 'var(--grey)' }} />}
      />
    </div>
  );
}
