/*
 * Shows one stop of the edited trip with its picture, name, city and remark, and passes taps on to
 * the matching editor action. Whether the stop is selected is asked of the shared trip editor, so
 * the card keeps no state of its own. The stop supplies what is shown, while its place, a day
 * index and a stop index, tells the edit actions which entry to change.
 */
import { GripVertical, MapPin, PenLine } from 'lucide-react';
import { PictureLabel } from '../../../../widgets/card_row';
import { RoundCheck } from '../../../../widgets/round_check';
import { kindOf } from '../../trip/data/stop_kinds';
import type { TripPoiItem } from '../../trip/data/trip_models';
import { Photos } from '../../trip/widgets/photos';
import { StopPicture } from '../../trip/widgets/stop_picture';
import type { StopPlace } from '../data/stop_changes';
import { editRemark } from './day_sheets';
import { editOwnPlace, openCity, openStop } from './edit_links';
import styles from './stop_card.module.css';
import { useTripEditor } from './trip_editor';

interface Props {
  stop: TripPoiItem;
  place: StopPlace;
  /**
   * When false, the grip's box is still rendered, but it is empty and has no data-grip attribute.
   */
  canMove: boolean;
  /** The user has never dragged a stop and needs to be told how. */
  needsHint?: boolean;
}

/** A stop that can be selected, dragged and written about. A tap on its name opens the place. */
export function StopCard({ stop, place, canMove, needsHint = false }: Props) {
  const editor = useTripEditor();
  const name = stop.cnName?.trim() || '未命名地点';
  // Blank names count as missing because of the trim and ||, so a city name of spaces falls back
  // to the English one. If both are blank, the city button is left out.
  const city = stop.cityName?.trim() || stop.cityEnName?.trim();
  const kind = kindOf(stop);
  const isSelected = editor.isSelected(stop);
  // The large tap areas are empty buttons beside the content instead of around it, since HTML does
  // not allow a button inside a button and the card has smaller ones for the city and the user's
  // own place. Having no text, they need their aria-label.
  return (
    <div className={styles.card}>
      <RoundCheck isChecked={isSelected} />
      <div className={styles.place}>
        <button type="button" className={styles.tap} aria-label={name} onClick={() => openStop(editor, stop)} />
        <StopPicture stop={stop} className={styles.cover}>
          {kind && <PictureLabel className={styles.kind}>{kind}</PictureLabel>}
        </StopPicture>
        <div className={styles.words}>
          <h3>{name}</h3>
          {!stop.poiUid?.trim() && (
            <button type="button" className={styles.own} onClick={() => editOwnPlace(place.dayIndex, place.poiIndex)}>
              编辑自定义地点
            </button>
          )}
          {city && (
            <button type="button" className={styles.city} onClick={() => openCity(stop)}>
              <MapPin size={13} />
              <span data-lines="1">{city}</span>
            </button>
          )}
        </div>
      </div>
      <Remark stop={stop} place={place} />
      <button
        type="button"
        className={styles.select}
        aria-label={`选择${name}`}
        aria-pressed={isSelected}
        onClick={() => editor.toggleStop(stop)}
      />
      <div className={styles.grip} data-grip={canMove || undefined}>
        {canMove && (needsHint ? <DragHint /> : <GripVertical size={20} />)}
      </div>
    </div>
  );
}

/**
 * The remark's text and photos, or a prompt to add one when there are neither. One button covers
 * both cases and changes just its label, as editRemark serves for adding and editing alike.
 */
function Remark({ stop, place }: Pick<Props, 'stop' | 'place'>) {
  const editor = useTripEditor();
  const { content = '', imageList = [] } = stop.tripRemarkVo ?? {};
  // A remark of nothing but spaces becomes empty here and is treated as no remark, unless it has
  // photos.
  const text = content.trim();
  return (
    <div className={styles.remark}>
      <button
        type="button"
        className={styles.tap}
        aria-label={text || imageList.length ? '编辑备注' : '添加备注'}
        onClick={() => editRemark(editor, place)}
      />
      {text && <p>{text}</p>}
      {imageList.length > 0 && <Photos images={imageList} className={styles.photos} />}
      {!text && !imageList.length && (
        <p className={styles.noRemark}>
          <PenLine size={13} />
          添加备注
        </p>
      )}
    </div>
  );
}

const DragHint = () => (
  <span className={styles.hint} data-text-scale="fixed">
    <GripVertical size={18} />
    长按
    <br />
    排序
  </span>
);
