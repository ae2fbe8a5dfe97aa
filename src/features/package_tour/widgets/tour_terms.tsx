import { RichText } from '../../../widgets/rich_text';
import { SectionTitle } from '../../../widgets/section_title';
import type { PackageTourDetail } from '../data/package_tour_models';
import styles from './tour_terms.module.css';

export const TourCosts = ({ tour }: { tour: PackageTourDetail }) => (
  <div className={styles.terms}>
    <SectionTitle>费用须知</SectionTitle>
    <Terms title="落地费用包含" html={tour.costInclude} />
    <Terms title="落地费用不包含" html={tour.costExclude} />
    <Terms title="车辆配置" html={tour.carInfo} />
  </div>
);

export const TourNotes = ({ tour }: { tour: PackageTourDetail }) => (
  <div className={styles.terms}>
    <SectionTitle>报名须知</SectionTitle>
    <Terms html={tour.orderInfo} />
  </div>
);

const Terms = ({ title, html }: { title?: string; html: string }) => (
  <div className={styles.box}>
    {title && <h3 className={styles.title}>{title}</h3>}
    <RichText className={styles.text} html={html || '<p>暂无</p>'} />
  </div>
);
