import { useState } from 'react';
import { useBackGuard } from '../../../navigation/page_hooks';
import { PageNav } from '../../../widgets/page_nav';
import { AppTextScaleScope } from '../../../widgets/text_scale_scope';
import { type GuideCategory, guideContentProvider } from '../data/guide_content';
import { GuideCard } from '../widgets/guide_card';
import { GuideChapter } from '../widgets/guide_chapter';
import styles from './guide_page.module.css';

const cards: { category: GuideCategory; className?: string; picture: string; title: string; subtitle: string }[] = [
  {
    category: 'appletInfo',
    className: styles.applet,
    picture: 'guide_md',
    title: '秒懂·栖岚驿小程序',
    subtitle: '小程序不同模块功能介绍速览。',
  },
  {
    category: 'teamInfo',
    className: styles.team,
    picture: 'guide_team',
    title: '自驾小团',
    subtitle: '当你透过车窗看风景，山河湖泊也在看你，\n栖岚驿带你去看世界的美好～',
  },
  {
    category: 'bookInfo',
    className: styles.book,
    picture: 'guide_lushu',
    title: '路书里有什么？',
    subtitle: '路线图/沿途风景照片/语音讲解/每一天的行程/攻略/贴士提醒/目的地的天气…',
  },
  { category: 'diyInfo', className: styles.diy, picture: 'guide_diy', title: 'DIY自建路书', subtitle: '制作专属路书' },
  {
    category: 'poiInfo',
    className: styles.places,
    picture: 'guide_sucai',
    title: '景点/住宿/美食',
    subtitle: '攻略/导航/停车…',
  },
];

export default function GuidePage() {
  const content = guideContentProvider();
  const [opened, setOpened] = useState<GuideCategory>();
  const close = () => setOpened(undefined);
  useBackGuard(Boolean(opened), close);

  return (
    <>
      <PageNav title="使用指南" />
      <div className={styles.body}>
        <div className={styles.cards} inert={Boolean(opened)}>
          <AppTextScaleScope>
            {cards.map(({ category, ...card }) => (
              <GuideCard key={category} {...card} onTap={() => setOpened(category)} />
            ))}
          </AppTextScaleScope>
        </div>
        {opened && <GuideChapter items={content.getByCategory(opened)} onClose={close} />}
      </div>
    </>
  );
}
