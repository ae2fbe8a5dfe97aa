import { ALargeSmall, Globe, HardDriveDownload, MessageCircleQuestionMark, Settings, Smartphone } from 'lucide-react';
import { useEffect } from 'react';
import { nav } from '../../../navigation/navigator';
import { textOf } from '../../../utils/json';
import { useValue } from '../../../utils/notifier';
import { toast } from '../../../utils/toast';
import { ListRow } from '../../../widgets/list_row';
import { NetworkPoorHintBar } from '../../../widgets/network_state';
import { SectionTitle } from '../../../widgets/section_title';
import { Tag } from '../../../widgets/tag';
import { logIn } from '../../auth/widgets/log_in_first';
import { type AppTextSizeLevel, displaySettingsProvider } from '../data/display_settings';
import { type ProfileState, profileProvider } from '../data/profile';
import { CustomerServiceCard } from '../widgets/customer_service_card';
import { ProfileHeader } from '../widgets/profile_header';
import { ProfileStatItem } from '../widgets/profile_stat_item';
import { ServerSelectionDialog } from '../widgets/server_selection_dialog';
import { TextSizeSegmentedControl } from '../widgets/text_size_segmented_control';
import { VersionFooter } from '../widgets/version_footer';
import styles from './profile_page.module.css';

export default function ProfilePage() {
  const profile = profileProvider();
  const state = useValue(profile);
  useEffect(() => {
    profile.refresh();
  }, [profile]);

  return (
    <div className={styles.page}>
      <div className={styles.content}>
        <h1 className={styles.title}>个人中心</h1>
        <ProfileHeader profile={state} onLogin={logIn} />
        {state.loggedIn && <Stats profile={state} />}
        <CustomerServiceCard />
        <MoreFunctions profile={state} />
        <VersionFooter versionLabel={state.versionLabel} />
      </div>
      {state.isNetworkPoor && <NetworkPoorHintBar />}
    </div>
  );
}

function Stats({ profile }: { profile: ProfileState }) {
  const visit = async (path: '/messages' | '/order/list' | '/profile/pv' | '/coupon/list') => {
    await nav.push(path);
    await profileProvider().refresh();
  };
  return (
    <section className={styles.stats}>
      <ProfileStatItem
        label="消息"
        count={profile.msgCount}
        news={profile.unreadCount ? '有未读消息' : undefined}
        onTap={() => visit('/messages')}
      />
      <ProfileStatItem
        label="订单"
        count={profile.orderCount}
        news={profile.hasOrderNotPay ? '有待支付订单' : undefined}
        onTap={() => visit('/order/list')}
      />
      <ProfileStatItem label="足迹" count={profile.pvCount} onTap={() => visit('/profile/pv')} />
      <ProfileStatItem label="优惠券" count={profile.couponCount} onTap={() => visit('/coupon/list')} />
    </section>
  );
}

function MoreFunctions({ profile }: { profile: ProfileState }) {
  const phone = textOf(profile.userInfo?.['phone']);
  const changeRegion = async () => {
    const region = await ServerSelectionDialog.show(profile.serverSelected);
    if (!region || region === profile.serverSelected) return;
    const isChanged = await profileProvider().updateServerSelection(region);
    toast.text(isChanged ? '切换成功' : '设置保存失败，请稍候重试');
  };
  return (
    <section className={styles.card}>
      <SectionTitle>更多功能</SectionTitle>
      <ul>
        {profile.loggedIn && phone && (
          <ListRow
            icon={<Smartphone size={21} />}
            title="已绑定手机号"
            trailing={<span className={styles.phone}>{phone}</span>}
          />
        )}
        <ListRow icon={<Globe size={21} />} title="网络服务切换" onTap={changeRegion} />
        {profile.loggedIn && (
          <>
            <ListRow icon={<HardDriveDownload size={21} />} title="下载管理" onTap={() => nav.push('/cache/manage')} />
            <ListRow
              icon={<MessageCircleQuestionMark size={21} />}
              title="意见反馈"
              onTap={() => nav.push('/profile/feedback')}
            />
          </>
        )}
        <TextSizeItem />
        <ListRow
          icon={<Settings size={21} />}
          title="设置"
          trailing={
            profile.hasNewVersion && (
              <Tag tone="orange" isPill>
                有新版本!
              </Tag>
            )
          }
          onTap={() => nav.push('/settings')}
        />
      </ul>
    </section>
  );
}

function TextSizeItem() {
  const settings = displaySettingsProvider();
  const { textSizeLevel } = useValue(settings);
  const isTight = innerWidth <= 375 && textSizeLevel !== 'normal';
  const change = async (level: AppTextSizeLevel) => {
    if (!(await settings.setTextSizeLevel(level))) toast.text('设置保存失败，请稍候重试');
  };
  return (
    <ListRow
      icon={<ALargeSmall size={21} />}
      title={isTight ? '字体' : '字体大小'}
      trailing={<TextSizeSegmentedControl level={textSizeLevel} onChange={change} />}
    />
  );
}
