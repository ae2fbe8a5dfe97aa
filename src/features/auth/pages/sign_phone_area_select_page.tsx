import { IndexBar } from 'antd-mobile';
import { useEffect } from 'react';
import { useClose } from '../../../navigation/page_hooks';
import { useValue } from '../../../utils/notifier';
import { PageNav } from '../../../widgets/page_nav';
import { LoadingView } from '../../../widgets/state_view';
import { displayName, groupItems, normalizedPhoneCode, type SmsNationItem } from '../data/sms_nation';
import { smsNationProvider } from '../data/sms_nation_list';
import styles from './sign_phone_area_select_page.module.css';

/** Lets the user choose a calling code, and closes with it. */
export default function SignPhoneAreaSelectPage() {
  const nations = smsNationProvider();
  const { status, value: items = [] } = useValue(nations);
  const close = useClose<'/sign-phone-area-select'>();
  useEffect(() => {
    nations.init();
  }, [nations]);

  return (
    <>
      <PageNav title="选择国家和地区代码" />
      <div className={styles.body}>
        {status === 'loading' && !items.length ? (
          <LoadingView />
        ) : status === 'failed' && !items.length ? (
          <button type="button" className={styles.retry} onClick={() => nations.init()}>
            加载失败，点击重试
          </button>
        ) : (
          <IndexBar>
            {groupItems(items).map(group => (
              <IndexBar.Panel key={group.letter} index={group.letter} title={group.letter}>
                {group.items.map(item => (
                  <NationRow
                    key={`${item.code} ${displayName(item)}`}
                    item={item}
                    onTap={() => close(normalizedPhoneCode(item))}
                  />
                ))}
              </IndexBar.Panel>
            ))}
          </IndexBar>
        )}
      </div>
    </>
  );
}

function NationRow({ item, onTap }: { item: SmsNationItem; onTap: () => void }) {
  const phoneCode = normalizedPhoneCode(item);
  return (
    <button type="button" className={styles.row} onClick={onTap}>
      <span className={styles.name} data-lines="1">
        {displayName(item)}
      </span>
      {phoneCode && <span className={styles.code}>+{phoneCode}</span>}
    </button>
  );
}
