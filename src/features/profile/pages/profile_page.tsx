import { ALargeSmall } from 'lucide-react';
import { useValue } from '../../../utils/notifier';
import { toast } from '../../../widgets/toast';
import { type AppTextSizeLevel, displaySettingsProvider } from '../data/display_settings';
import { ProfileHeader } from '../widgets/profile_header';
import { ProfileListItem } from '../widgets/profile_list_item';
import { TextSizeSegmentedControl } from '../widgets/text_size_segmented_control';
import styles from './profile_page.module.css';

export default function ProfilePage() {
  const displaySettings = displaySettingsProvider();
  const { textSizeLevel } = useValue(displaySettings);

  const changeTextSize = async (level: AppTextSizeLevel) => {
    if (!(await displaySettings.setTextSizeLevel(level))) toast.text('设置保存失败，请稍候重试');
  };

  return (
    <div className={styles.page}>
      <h1 className={styles.title}>个人中心</h1>
      <ProfileHeader />
      <section className={styles.card}>
        <h2 className={styles.heading}>更多功能</h2>
        <ul>
          <ProfileListItem
            icon={<ALargeSmall size={21} />}
            title="字体大小"
            trailing={<TextSizeSegmentedControl level={textSizeLevel} onChange={changeTextSize} />}
          />
        </ul>
      </section>
      <footer className={styles.footer}>栖岚驿旅行</footer>
    </div>
  );
}
