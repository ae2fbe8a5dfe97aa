/*
 * Edits a draft of the trip's basic info and writes it to the shared trip through `apply`, both on
 * each change and once more on leaving. `infoOf` makes the draft from the trip as it was when the
 * form opened, and that same snapshot later supplies the fallback title, the right to sign and the
 * range of dates. Leaving is refused with a toast while a cover is being uploaded or a required
 * field is empty.
 */
import { useEffect, useState } from 'react';
import { useErrorToasts } from '../../../../navigation/error_toasts';
import { useBackGuard, useClose } from '../../../../navigation/page_hooks';
import { RouteErrorPage } from '../../../../navigation/route_error';
import type { TripInfoEditArgs } from '../../../../navigation/route_types';
import { fullDate } from '../../../../utils/date_texts';
import { useValue } from '../../../../utils/notifier';
import { toast } from '../../../../utils/toast';
import { Button, FooterBar } from '../../../../widgets/button';
import { Calendar } from '../../../../widgets/calendar';
import { KeyboardAwareScrollView } from '../../../../widgets/keyboard_aware';
import { ListRow } from '../../../../widgets/list_row';
import { PageNav } from '../../../../widgets/page_nav';
import { TextArea } from '../../../../widgets/text_area';
import { TextInput } from '../../../../widgets/text_input';
import { availableDestinationsProvider } from '../../trip/data/available_destinations';
import type { TripDetail } from '../../trip/data/trip_models';
import { type ChangeDraft, useDraft } from '../../trip/widgets/use_draft';
import { itineraryEditProvider } from '../data/itinerary_edit_notifier';
import { itineraryInfoEditProvider } from '../data/itinerary_info_edit';
import { infoOf, maySign, mistakeIn, startDates, type TripInfo } from '../data/trip_info';
import { CoverRow } from '../widgets/cover_row';
import styles from './trip_info_edit_page.module.css';

/** The title, note, author, cover and start of the edited trip. Leaving the page in any way applies the changes. */
export default function TripInfoEditPage({ tripUid, coverSourceTripUid }: TripInfoEditArgs) {
  const { editMode, detail } = useValue(itineraryEditProvider());
  if (!editMode) return <RouteErrorPage text="请先打开要编辑的路书" />;
  // The key gives another trip a new form. Without it, the snapshot and the draft of the former
  // trip would stay and be applied to the new one. The gallery uses the source trip if the trip's
  // own id is blank.
  return <InfoForm key={detail.tripUid} detail={detail} galleryTripUid={tripUid.trim() || coverSourceTripUid.trim()} />;
}

function InfoForm({ detail, galleryTripUid }: { detail: TripDetail; galleryTripUid: string }) {
  const close = useClose<'/trip/info-edit'>();
  const notifier = itineraryInfoEditProvider();
  // Selects just this one fact from the notifier's state, which blocks both the button and
  // leaving.
  const isUploading = useValue(notifier, ({ coverWork }) => coverWork === 'uploading');
  // `detail` changes with each applied edit, so it could not serve as the fallback: the title to
  // return to must be the one from before the edits.
  const [trip] = useState(detail); // the trip when the page opened
  // Each change goes into the trip at once, because the editor restores the trip if the app ends.
  const [info, change] = useDraft(infoOf(trip), info => apply(info, trip));
  useErrorToasts(notifier);
  useEffect(() => {
    availableDestinationsProvider().load(); // needed when the user enters a place later
  }, []);

  // Used by the back guard, the navigation bar and the button alike, so none of them skips the
  // checks. A mistake keeps the page open.
  const leave = () => {
    const mistake = isUploading ? '封面上传中，请稍候' : mistakeIn(info, trip);
    if (mistake) return toast.text(mistake);
    // Needed even if nothing was changed: `infoOf` may have filled an empty author with the usual
    // one, which reaches the trip only by being applied.
    apply(info, trip);
    close();
  };
  useBackGuard(true, leave);
  return (
    <>
      <PageNav title="路书信息" onBack={leave} />
      <KeyboardAwareScrollView className={styles.body}>
        <section className={styles.card}>
          <TextInput
            placeholder="填写路书名称"
            className={styles.name}
            text={info.name}
            limit={30}
            onChange={name => change(() => ({ name }))}
          />
          <TextArea
            rows={5}
            placeholder="有什么想记录的都写在这里~"
            text={info.note}
            limit={300}
            onChange={note => change(() => ({ note }))}
          />
        </section>
        <Facts {...{ trip, galleryTripUid, info, change }} />
      </KeyboardAwareScrollView>
      <FooterBar>
        <Button disabled={isUploading} onClick={leave}>
          确定
        </Button>
      </FooterBar>
    </>
  );
}

interface FactsProps {
  /**
   * The snapshot from the opening of the page, not the edited trip. Current values are in `info`.
   */
  trip: TripDetail;
  galleryTripUid: string;
  info: TripInfo;
  change: ChangeDraft<TripInfo>;
}

/** The trip's cover, its author and the day on which it begins. */
function Facts({ trip, galleryTripUid, info, change }: FactsProps) {
  // Taken from the snapshot, so the range does not move with the selection. If the trip starts on
  // day 20000 and today is 20010, the calendar runs from 19970 to 21825. Counted from the draft,
  // choosing 19970 would open up 30 more days before it.
  const [first, last] = startDates(trip);
  return (
    <section className={styles.card}>
      <ul>
        <CoverRow
          image={info.coverImage}
          galleryTripUid={galleryTripUid}
          onChange={coverImage => change(() => ({ coverImage }))}
        />
        {maySign(trip) && (
          <ListRow
            title="路书作者"
            trailing={
              <TextInput
                placeholder="请输入作者名称"
                className={styles.author}
                text={info.author}
                limit={30}
                onChange={author => change(() => ({ author }))}
              />
            }
          />
        )}
        <ListRow title="出发日期" trailing={fullDate(info.startDate)} />
      </ul>
      <Calendar
        selected={info.startDate}
        first={first}
        last={last}
        onSelect={startDate => change(() => ({ startDate }))}
      />
    </section>
  );
}

/** An empty title or author is not applied, but everything else is. */
function apply({ name, author, note, coverImage, startDate }: TripInfo, trip: TripDetail) {
  // Becomes false or an empty string if the user may not sign or the author is blank. Spreading
  // either adds no property, so the update then carries no author at all.
  const signature = maySign(trip) && author.trim() && { author: author.trim() };
  // If the title 东京 is cleared, 东京 from the snapshot is sent again. The cover and the start are
  // sent as they are in the draft.
  itineraryEditProvider().updateTripBasicInfo({
    name: name.trim() || trip.name,
    coverImage,
    startDate,
    ...signature,
  });
  // The note is passed on untrimmed and even if it is empty, unlike the title and the author,
  // because it is optional.
  itineraryEditProvider().updateRecommendInfo(note);
}
