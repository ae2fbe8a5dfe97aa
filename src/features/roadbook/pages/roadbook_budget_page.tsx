import { PageNav } from '../../../widgets/page_nav';
import { SectionCard } from '../../../widgets/section_card';
import styles from './roadbook_budget_page.module.css';

/** The page for the costs of a roadbook. So far it only says that they will follow. */
export default function RoadbookBudgetPage() {
  return (
    <>
      <PageNav title="费用明细" />
      <div className={styles.page}>
        <SectionCard title="费用明细">
          <p className={styles.notice}>功能开发中，后续将展示路书预算明细。</p>
        </SectionCard>
      </div>
    </>
  );
}
