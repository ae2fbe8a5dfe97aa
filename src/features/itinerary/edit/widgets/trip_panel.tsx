import { CalendarDays, Clock3, Lightbulb, Pencil, Plus } from 'lucide-react';
import { longDate } from '../../../../utils/date_texts';
import { textOf } from '../../../../utils/json';
import { useValue } from '../../../../utils/notifier';
import { AppCachedNetworkImage } from '../../../../widgets/cached_image';
import { AppTextScaleScope } from '../../../../widgets/text_scale_scope';
import { userSessionProvider } from '../../../auth/data/user_session';
import { placeCount } from '../data/day_texts';
import { openInfo } from './edit_links';
import { invite, maxCollaborators } from './invite_sheet';
import { useTripEditor } from './trip_editor';
import styles from './trip_panel.module.css';

/** The trip's data, above its days. */
export function TripPanel() {
  const editor = useTripEditor();
  const { name, startDate, dayList, recommendInfo, isCollaborator } = editor.trip;
  const note = recommendInfo?.content?.trim();
  const title = name || '我的旅行路书';
  const edit = () => openInfo(editor);
  return (
    <div className={styles.panel}>
      <AppTextScaleScope>
        <button type="button" className={styles.heading} aria-label={`编辑路书信息 ${title}`} onClick={edit}>
          <h1>{title}</h1>
          <span className={styles.pencil}>
            <Pencil size={16} />
          </span>
        </button>
        <div className={styles.facts}>
          <button type="button" className={styles.numbers} onClick={edit}>
            <CalendarDays size={15} />
            <span>{longDate(startDate?.trim() || '--')}</span>
            <Clock3 size={15} />
            <span>
              {dayList.length}天·{placeCount(editor.trip)}个地点
            </span>
          </button>
          {!isCollaborator && <Travellers />}
        </div>
        {note && (
          <button type="button" className={styles.note} onClick={edit}>
            <h2>
              <Lightbulb size={17} />
              作者有话说
            </h2>
            <p>{note}</p>
          </button>
        )}
      </AppTextScaleScope>
    </div>
  );
}

/** The owner and the people who plan the trip with the owner. The owner can invite more. */
function Travellers() {
  const editor = useTripEditor();
  const owner = useValue(userSessionProvider(), ({ userInfo }) => textOf(userInfo?.avatarUrl));
  const others = editor.trip.collaborationsList.filter(({ status }) => status);
  return (
    <div className={styles.travellers}>
      {[owner, ...others.map(({ avatar }) => avatar)].map((avatar, i) => (
        <span key={i} className={styles.avatar}>
          {avatar?.trim() && <AppCachedNetworkImage imageUrl={avatar.trim()} width="100%" height="100%" />}
        </span>
      ))}
      {others.length < maxCollaborators && (
        <button type="button" className={styles.invite} aria-label="邀请好友" onClick={() => invite(editor)}>
          <Plus size={16} />
        </button>
      )}
    </div>
  );
}
