/*
 * Leads from a trip to an invitation in a chat: it saves the trip if it has no uid yet, shows a
 * sheet with a preview, and shares the trip once the user taps the button. The steps depend on
 * each other, since the share is built from the saved detail.
 */
import { CalendarDays, MessageCircleMore, UsersRound } from 'lucide-react';
import { stillHere } from '../../../../navigation/still_here';
import { longDate } from '../../../../utils/date_texts';
import { toast } from '../../../../utils/toast';
import { Button } from '../../../../widgets/button';
import { NetworkImageBox } from '../../../../widgets/cached_image';
import { showSheet } from '../../../../widgets/dialog';
import { ShareChannelItem, share } from '../../../../widgets/share_sheet';
import { AppTextScaleScope } from '../../../../widgets/text_scale_scope';
import { shareConfig } from '../../browse/widgets/share_trip';
import { coverOf } from '../../browse/widgets/trip_actions';
import type { TripDetail } from '../../trip/data/trip_models';
import { itineraryEditProvider } from '../data/itinerary_edit_notifier';
import styles from './invite_sheet.module.css';
import { saveTrip } from './saving';
import type { TripEditor } from './trip_editor';

/** The most people who may plan a trip together with its owner. */
export const maxCollaborators = 2;

/** Invites a friend to plan the trip, too. The trip must be saved first. */
export async function invite(editor: TripEditor) {
  // Taken before the first wait, so that it can tell afterwards whether the user has left the page
  // meanwhile.
  const isHere = stillHere();
  // A trip that already has a uid skips the save, even with unsaved changes. After a failed save,
  // or when the user has gone elsewhere, no sheet opens.
  if (!editor.trip.tripUid.trim() && !((await saveTrip(editor)) && isHere())) return;
  // Read from the notifier after the save, because the trip held by the editor object was taken
  // earlier and may still lack the uid.
  const { detail } = itineraryEditProvider().state;
  if (!detail.tripUid.trim()) return toast.text('路书信息缺失');
  const isSent = await showSheet<boolean>(close => <InviteSheet trip={detail} onSend={() => close(true)} />, {
    title: '邀请好友共同编辑行程',
  });
  // Closing the sheet without the button does not yield true, so nothing is shared.
  if (isSent) await share(ShareChannelItem.wechatSession(shareConfig(detail)));
}

function InviteSheet({ trip, onSend }: { trip: TripDetail; onSend: () => void }) {
  // Collaborators with a falsy status are left out of the count: three entries, one of them
  // without a status, are shown as 2/2.
  const { name, startDate, collaborationsList } = trip;
  return (
    <div className={styles.sheet}>
      <p>邀请好友一起规划旅行，每个人都可以添加自己的想法！</p>
      <p className={styles.places}>
        <UsersRound size={22} />
        {collaborationsList.filter(({ status }) => status).length}/{maxCollaborators}
      </p>
      <AppTextScaleScope>
        <article className={styles.trip}>
          <div className={styles.cover}>
            <NetworkImageBox imageUrl={coverOf(trip)} width="100%" height="100%" />
          </div>
          <h3 data-lines="2">{name || '我的旅行路书'}</h3>
          <p>
            <CalendarDays size={13} />
            {longDate(startDate?.trim() || '--')}
          </p>
        </article>
      </AppTextScaleScope>
      <Button size="l" onClick={onSend}>
        <MessageCircleMore size={18} />
        微信好友
      </Button>
    </div>
  );
}
