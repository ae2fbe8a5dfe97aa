import { PenLine } from 'lucide-react';
import { AppCachedNetworkImage } from '../../../../../widgets/cached_image';
import { tripKind } from '../../../trip/data/trip_kinds';
import type { TripPoiItem } from '../../../trip/data/trip_models';
import { showRemark } from '../remark_viewer';
import { editPoiRemark } from '../trip_actions';
import { useTripPage } from '../trip_page';
import styles from './stop_remark.module.css';

interface Props {
  stop: TripPoiItem;
  dayIndex: number;
  poiIndex: number;
}

/** The note of a stop. Users who can edit the trip also get a button to write it. */
export function StopRemark({ stop, dayIndex, poiIndex }: Props) {
  const page = useTripPage();
  const { type, diy, isCollaborator } = page.trip;
  const remark = stop.tripRemarkVo;
  const isOwn = diy || isCollaborator;
  const edit = () => editPoiRemark(page, dayIndex, poiIndex);
  if (!remark) return (isOwn || type === tripKind.template) && <EditRow label="添加备注" onTap={edit} />;

  const { content, imageList } = remark;
  return (
    <div className={styles.remark}>
      <button type="button" className={styles.note} onClick={() => showRemark(remark)}>
        {content && <span className={styles.text}>{content}</span>}
        {imageList.length > 0 && (
          <span className={styles.photos}>
            {imageList.map((image, i) => (
              <AppCachedNetworkImage key={i} imageUrl={image} className={styles.photo} />
            ))}
          </span>
        )}
      </button>
      {isOwn && <EditRow label="编辑备注" onTap={edit} />}
    </div>
  );
}

const EditRow = ({ label, onTap }: { label: string; onTap: () => void }) => (
  <button type="button" className={styles.edit} onClick={onTap}>
    <PenLine size={13} />
    {label}
  </button>
);
