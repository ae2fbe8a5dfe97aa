/*
 * Shows the latest application as a single large button that leads to the list of applications.
 * Nothing can be accepted or refused here.
 */
import { Avatar } from '../../../widgets/avatar';
import { NewsDot } from '../../../widgets/news_dot';
import type { LatestCollaboratorApply } from '../data/collaborator_models';
import styles from './latest_application.module.css';
import { openApplications } from './my_trip_actions';

/** Tells the user that somebody wants to help plan one of the user's trips. */
export function LatestApplication({ application }: { application: LatestCollaboratorApply }) {
  // The defaults keep the word "undefined" out of the card when a name is missing. The sentence
  // then merely has a gap, such as an empty 《》 for the trip.
  const { avatarUrl, nickName = '', tripName = '' } = application;
  return (
    <button type="button" className={styles.card} onClick={openApplications}>
      <Avatar url={avatarUrl} className={styles.avatar} />
      <span className={styles.words}>
        <strong>
          【申请】共同编辑路书
          <NewsDot />
        </strong>
        <span className={styles.wish}>
          {nickName}申请编辑您的路书《{tripName}》
        </span>
      </span>
      <span className={styles.look}>查看</span>
    </button>
  );
}
