import { CircleAlert } from 'lucide-react';
import type { ReactNode } from 'react';
import { Button } from '../../../widgets/button';
import { showDialog } from '../../../widgets/dialog';
import { placeType } from '../data/place_types';
import type { DestinationPoiDetail } from '../data/poi_models';
import { belongText, contactsOf, coordinateText, isWebAddress, sessionText, spendingText } from '../data/poi_texts';
import { showBelonging } from './belonging';
import styles from './poi_facts.module.css';
import { choosePhone, copy, openFeedback, openWebsite } from './poi_links';
import { PoiSection } from './poi_section';

/** Where a place is, how to contact it, and when it is open. Unknown facts are left out. */
export function PoiFacts({ poi }: { poi: DestinationPoiDetail }) {
  const {
    cnName,
    countryUid,
    cityUid,
    type,
    address = '',
    phone = '',
    website = '',
    playTime,
    costInfo,
    openTime,
    hotelInOutTime,
  } = poi;
  const [phones, [site]] = [contactsOf(phone), contactsOf(website)];
  const [isStay, isOther] = [type === placeType.stay, type === placeType.other];
  return (
    <PoiSection title="基本信息" trailing={<Feedback poi={poi} />}>
      <dl className={styles.facts}>
        <Fact
          label="所属地："
          actions={(countryUid || cityUid) && <Action onTap={() => showBelonging(poi)}>查看</Action>}
        >
          {belongText(poi)}
        </Fact>
        <Fact label="地址：" actions={<Action onTap={() => copy(address)}>复制</Action>}>
          {address}
        </Fact>
        <Fact label="坐标：" actions={<Action onTap={() => copy(coordinateText(poi, ','))}>复制</Action>}>
          {coordinateText(poi)}
        </Fact>
        <Fact label="电话：" actions={<Action onTap={() => choosePhone(phones)}>拨打</Action>}>
          {phones.length > 0 && phone}
        </Fact>
        <Fact
          label="官网："
          actions={
            <>
              <Action onTap={() => copy(website)}>复制</Action>
              {site && isWebAddress(site) && <Action onTap={() => openWebsite(site, cnName)}>访问</Action>}
            </>
          }
        >
          {site && <span data-lines="2">{website}</span>}
        </Fact>
        <Fact label="参考游玩：">
          {!isStay && !isOther && playTime && (
            <button type="button" className={styles.playTime} onClick={() => showPlayTime(playTime)}>
              {playTime}
            </button>
          )}
        </Fact>
        <Fact label="人均消费：">{!isOther && spendingText(poi)}</Fact>
        <Fact label="价格信息：">{!isOther && costInfo}</Fact>
        <Fact label="营业时间：">{openTime}</Fact>
        <Fact label="活动场次：">{!isStay && sessionText(poi)}</Fact>
        <Fact label="入离时间：">{isStay && hotelInOutTime?.replaceAll(';', '\n')}</Fact>
      </dl>
      <p className={styles.disclaimer}>
        <CircleAlert size={14} />
        营业时间及价格经常变化，以上仅供参考，最终请以现场为准或提前电联商家确认。
      </p>
    </PoiSection>
  );
}

const Feedback = ({ poi }: { poi: DestinationPoiDetail }) => (
  <Button look="plain" size="s" className={styles.feedback} onClick={() => openFeedback(poi)}>
    问题反馈
  </Button>
);

const showPlayTime = (message: string) =>
  showDialog({ title: '参考游玩时间', message, choices: [{ label: '知道了', value: true }] });

interface FactProps {
  label: string;
  actions?: ReactNode;
  /** Without content the row is left out. */
  children: ReactNode;
}

const Fact = ({ label, actions, children }: FactProps) =>
  children && (
    <div className={styles.fact}>
      <dt>{label}</dt>
      <dd>{children}</dd>
      {actions && <dd className={styles.actions}>{actions}</dd>}
    </div>
  );

const Action = ({ onTap, children }: { onTap: () => void; children: string }) => (
  <Button look="plain" size="s" className={styles.action} onClick={onTap}>
    {children}
  </Button>
);
