import type { ReactNode } from 'react';
import { showDialog } from '../../../../../widgets/dialog';
import styles from './notices.module.css';

const showNotice = (message: ReactNode) =>
  showDialog({
    title: '温馨提示',
    message: <p className={styles.notice}>{message}</p>,
    choices: [{ label: '我知道啦', value: true }],
    hasButtons: true,
  });

export const showWeatherNotice = () =>
  showNotice(
    <>
      天气数据由「<strong>和风天气/苹果天气</strong>
      」提供。因数据限制，超出15天外的日期及历史天气，均统一显示为今天的天气情况。
    </>,
  );
export const showSunNotice = () =>
  showNotice(
    <>
      日出日落时间，是基于路书日期与地点通过算法估算的，<strong>仅供出行参考</strong>
      。若需要精准数据，建议查阅专业天气或天文App。
    </>,
  );
