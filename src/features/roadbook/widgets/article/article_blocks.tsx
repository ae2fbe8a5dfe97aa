import { ChevronRight, Copy, Headphones, Navigation } from 'lucide-react';
import type { ReactNode } from 'react';
import { isOnEarth } from '../../../../utils/map_point';
import { useValue } from '../../../../utils/notifier';
import { Button } from '../../../../widgets/button';
import { ExplainPlayIcon } from '../../../../widgets/explain_row';
import { wholeNames } from '../../../../widgets/line_breaks';
import { RichText } from '../../../../widgets/rich_text';
import { showPictures } from '../../../../widgets/show_pictures';
import { Tag, Tags } from '../../../../widgets/tag';
import { isExplainPlaying, toggleExplain } from '../../../audio_player/data/explain_queue';
import { globalAudioPlayerControllerProvider } from '../../../audio_player/data/global_audio_player';
import { labelDisplay, type RoadbookArticleContentItem, type RoadbookArticleDetail } from '../../data/article_models';
import { articleHtml } from '../../data/article_texts';
import styles from './article_blocks.module.css';
import {
  addPlaceToTrip,
  copyAddress,
  openArticle,
  openCity,
  openPlace,
  openPoi,
  openTrip,
  openWebsite,
} from './article_links';
import { CardPicture, pictureAddress, WidePicture } from './article_picture';
import { RoadbookVideoPlayer } from './roadbook_video_player';

interface BlockProps {
  block: RoadbookArticleContentItem;
  article: RoadbookArticleDetail;
}

/** One block of an article. Blocks of unknown types are left out. */
export function ArticleBlock({ block, article }: BlockProps) {
  const View = views.get(block.type);
  return View ? <View block={block} article={article} /> : null;
}

const Text = ({ block }: BlockProps) => (
  <RichText className={styles.text} html={articleHtml(block.content)} pictureAddress={pictureAddress} />
);

/** The article's table of contents scrolls to these headings. */
const Heading = ({ block }: BlockProps) => (block.content ? <h2 className={styles.heading}>{block.content}</h2> : null);

const Picture = ({ block: { url, content } }: BlockProps) =>
  url ? (
    <figure className={styles.picture}>
      <button type="button" aria-label="查看大图" onClick={() => showPictures([pictureAddress(url)])}>
        <WidePicture url={url} />
      </button>
      {content && <figcaption>{content}</figcaption>}
    </figure>
  ) : null;

const Video = ({ block: { url } }: BlockProps) => (url?.trim() ? <RoadbookVideoPlayer url={url} /> : null);

function Audio({ block, article }: BlockProps) {
  const explain = explainOf(block);
  const source = {
    sourceType: 'articleAudio',
    idPrefix: `roadbook_article_${article.articleUid}`,
    title: '文章音频',
  } as const;
  const isPlaying = useValue(globalAudioPlayerControllerProvider(), player =>
    isExplainPlaying(player, source, explain),
  );
  const queue = article.contentList.filter(({ type }) => type === 'audio').map(explainOf);
  return (
    <Card onTap={() => toggleExplain(source, explain, queue)}>
      <Headphones size={20} className={styles.sign} />
      <Words title={explain.name} />
      <ExplainPlayIcon isPlaying={isPlaying} />
    </Card>
  );
}
const explainOf = ({ uid = '', content, name, url }: RoadbookArticleContentItem) => ({
  uid,
  name: content?.trim() || name?.trim() || '',
  url,
});

const Poi = ({ block }: BlockProps) => (
  <Card onTap={() => openPoi(block)}>
    <CardPicture url={block.url} />
    <Words title={block.name} text={block.content} />
    <Arrow />
  </Card>
);

const NestedArticle = ({ block }: BlockProps) => (
  <Card onTap={() => openArticle(block)}>
    <CardPicture url={block.url} />
    <Words title={block.name} />
    <Arrow />
  </Card>
);

const Trip = ({ block }: BlockProps) => {
  const { dayNumber, avgMileage } = block;
  return (
    <Card onTap={() => openTrip(block)}>
      <CardPicture url={block.url} />
      <Words title={block.name} text={wholeNames(labelDisplay(block))}>
        <Tags>
          {dayNumber !== undefined && <Tag isOutlined>{dayNumber}天</Tag>}
          {avgMileage !== undefined && <Tag isOutlined>日均里程: {avgMileage}公里</Tag>}
        </Tags>
      </Words>
    </Card>
  );
};

const City = ({ block }: BlockProps) => {
  const { name, enName, scenicCount, content } = block;
  return (
    <Card onTap={() => openCity(block)}>
      <Words title={name} subTitle={enName} text={content}>
        <Tags>
          {scenicCount !== undefined && (
            <Tag isOutlined isPill>
              {scenicCount}个地点
            </Tag>
          )}
        </Tags>
      </Words>
      <Arrow />
    </Card>
  );
};

const Place = ({ block }: BlockProps) => {
  const name = block.name?.trim();
  return (
    <div>
      <Card onTap={() => openPlace(block)}>
        <Words title={block.name || block.enName} text={block.content} />
        <span className={styles.action}>
          <Navigation size={18} />
          去这里
        </span>
      </Card>
      {isOnEarth(block) && (
        <Button look="plain" size="s" className={styles.below} onClick={() => addPlaceToTrip(block)}>
          👉将{name ? `【${name}】` : '地点'}加入我的路书
        </Button>
      )}
    </div>
  );
};

const Website = ({ block }: BlockProps) => (
  <div>
    <div className={styles.website}>
      <Card onTap={() => openWebsite(block)}>
        <Words title={block.content} link={block.url} />
      </Card>
      <button type="button" className={styles.action} onClick={() => copyAddress(block)}>
        <Copy size={18} />
        复制网址
      </button>
    </div>
    <p className={styles.hint}>👆点击卡片查看网站</p>
  </div>
);

const views = new Map([
  ['text', Text],
  ['title', Heading],
  ['image', Picture],
  ['video', Video],
  ['audio', Audio],
  ['poi', Poi],
  ['article', NestedArticle],
  ['trip', Trip],
  ['city', City],
  ['place', Place],
  ['website', Website],
]);

const Card = ({ onTap, children }: { onTap: () => void; children: ReactNode }) => (
  <button type="button" className={styles.card} onClick={onTap}>
    {children}
  </button>
);
const Arrow = () => <ChevronRight size={18} className={styles.arrow} />;

interface WordsProps {
  title?: string;
  /** Shown in grey after the title. */
  subTitle?: string;
  text?: ReactNode;
  link?: string;
  children?: ReactNode;
}

const Words = ({ title, subTitle, text, link, children }: WordsProps) => (
  <span className={styles.words}>
    <span className={styles.title}>
      {title} {subTitle && <small>{subTitle}</small>}
    </span>
    {children}
    {text && (
      <span className={styles.about} data-lines="3">
        {text}
      </span>
    )}
    {link && (
      <span className={styles.link} data-lines="1">
        {link}
      </span>
    )}
  </span>
);
