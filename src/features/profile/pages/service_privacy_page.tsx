import { useState } from 'react';
import { settings } from '../../../config/settings';
import { AppCachedNetworkImage } from '../../../widgets/cached_image';
import { PageNav } from '../../../widgets/page_nav';
import { SwipeBetween } from '../../../widgets/swipe_between';
import { TabRow } from '../../../widgets/tab_row';
import type { PolicyItem } from '../data/policy';
import { privacyPolicy } from '../data/privacy_policy';
import { serviceAgreement } from '../data/service_agreement';
import styles from './service_privacy_page.module.css';

const tabs = [
  { value: 0, label: '服务协议', items: serviceAgreement },
  { value: 1, label: '隐私政策', items: privacyPolicy },
];
const picture = `${settings.storageHost}/wechatapp/static/privacypolicy_bg_img.png`;

/** The two agreements, side by side. */
export default function ServicePrivacyPage({ target }: { target?: string }) {
  const [selected, setSelected] = useState(target === 'privacy' ? 1 : 0);
  return (
    <>
      <PageNav title="服务协议及隐私政策" />
      <div className={styles.banner}>
        <AppCachedNetworkImage imageUrl={picture} width="100%" height="100%" />
      </div>
      <TabRow className={styles.tabs} tabs={tabs} selected={selected} onSelect={setSelected} />
      <SwipeBetween className={styles.body} onNext={() => setSelected(1)} onPrevious={() => setSelected(0)}>
        <div className={styles.track} style={{ translate: `${selected * -100}%` }}>
          {tabs.map(({ value, label, items }) => (
            <div key={label} role="tabpanel" aria-label={label} className={styles.panel} inert={value !== selected}>
              <PolicyContent items={items} />
            </div>
          ))}
        </div>
      </SwipeBetween>
    </>
  );
}

const PolicyContent = ({ items }: { items: readonly PolicyItem[] }) =>
  items.map(({ text, isHeading }) => (isHeading ? <h2 key={text}>{text}</h2> : <p key={text}>{text}</p>));
