/*
 * Lists the numbered notices and, below them, three cards that lead to the itinerary PDF, the
 * bookings and the packing list. Everything comes from the reader's detail, and the pages for
 * bookings and packing receive their lists as route arguments.
 */
import { nav } from '../../../../navigation/navigator';
import { ListRow } from '../../../../widgets/list_row';
import { openArticle } from '../../../../widgets/place_extras';
import { SectionCard } from '../../../../widgets/section_card';
import { Tag } from '../../../../widgets/tag';
import { AppTextScaleScope } from '../../../../widgets/text_scale_scope';
import styles from './notices.module.css';
import { useReader } from './reader';
import { openBookPdf } from './reader_actions';

/** What to know before the journey, and its documents. */
export function Notices() {
  const { detail } = useReader().state;
  const { bookUid, noticeList, bookingInfoList, packingList } = detail;
  // Numbers start at 1 and count every notice, with or without an article. A notice lacking a uid
  // has nothing to open, so its row gets no tap handler.
  return (
    <SectionCard title="出行须知" trailing={<Tag isPill>极速阅读</Tag>}>
      <ol className={styles.notices}>
        {noticeList.map((notice, i) => (
          <ListRow
            key={i}
            icon={<span className={styles.number}>{i + 1}</span>}
            title={notice.name}
            onTap={notice.uid ? () => openArticle(notice) : undefined}
          />
        ))}
      </ol>
      <div className={styles.documents}>
        <DocumentCard
          title="行程单"
          subtitle="PDF格式行程单"
          className={styles.plan}
          onTap={() => openBookPdf(detail)}
        />
        <DocumentCard
          title="预订单"
          subtitle="行中预定文件汇总"
          className={styles.bookings}
          onTap={() => nav.push('/roadbook/pre-order-overview', { groups: bookingInfoList })}
        />
        <DocumentCard
          title="物品核算单"
          subtitle="行前旅行物品检查"
          className={styles.luggage}
          onTap={() => nav.push('/roadbook/luggage', { bookUid, packingList })}
        />
      </div>
    </SectionCard>
  );
}

/**
 * What sets the three cards apart; they share their layout in DocumentCard.
 */
interface CardProps {
  title: string;
  subtitle: string;
  /**
   * Added to the shared document style to give a card its own look.
   */
  className?: string;
  onTap: () => void;
}

/**
 * The text scale is fixed at 1 for the subtitle alone, so the title still follows the surrounding
 * scale.
 */
const DocumentCard = ({ title, subtitle, className, onTap }: CardProps) => (
  <button type="button" className={`${styles.document} ${className}`} onClick={onTap}>
    <strong>{title}</strong>
    <AppTextScaleScope textScale={1}>
      <span className={styles.subtitle}>{subtitle}</span>
    </AppTextScaleScope>
  </button>
);
