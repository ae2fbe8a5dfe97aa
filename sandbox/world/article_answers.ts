import { poisOf } from './destination_answers';
import { found } from './lookup';
import { tripCard } from './trip_answers';
import type { ArticleBlock, World } from './types';

/** A block together with the record that it refers to. */
function blockWithDetails(world: World, block: ArticleBlock): ArticleBlock {
  const { type, uid = '' } = block;
  if (type === 'poi') {
    const { cnName, sketch, imageList } = found(world.pois, uid);
    return { ...block, name: cnName, content: sketch, url: imageList[0] };
  }
  if (type === 'city') {
    const { cnName, enName, sketch } = found(world.cities, uid);
    const scenicCount = poisOf(world, uid, 1).length;
    return { ...block, name: cnName, enName, scenicCount, content: sketch };
  }
  if (type === 'trip') {
    const { name, coverImage, dayNumber, avgMileage, labelList } = tripCard(found(world.trips, uid));
    return { ...block, name, url: coverImage, dayNumber, avgMileage, labelList };
  }
  if (type === 'article') {
    const { name, coverImage } = found(world.articles, uid);
    return { ...block, name, url: coverImage };
  }
  if (type === 'audio') {
    const { name, url } = found(world.explains, uid);
    return { ...block, content: name, url };
  }
  return block;
}

export function articleDetail(world: World, articleUid: string) {
  const article = world.articles.get(articleUid);
  if (!article) return undefined;
  const { name, coverImage, createBy, contentList } = article;
  return {
    articleUid,
    name,
    coverImage,
    createBy,
    contentList: contentList.map(block => blockWithDetails(world, block)),
  };
}
