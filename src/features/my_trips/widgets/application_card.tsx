/*
 * Draws one application in one of two forms. While it waits for an answer, the card explains what
 * accepting means and offers both buttons, which pass their status to `onDecide`. Once it is
 * decided, only the outcome and the text remain. The card keeps no state, so it changes form when
 * its parent passes a new application.
 */
import { Button } from '../../../widgets/button';
import type { ItineraryCollaboratorApplyMsg } from '../data/collaborator_models';
import styles from './application_card.module.css';
import shared from './collaboration.module.css';

interface Props {
  application: ItineraryCollaboratorApplyMsg;
  isBusy: boolean;
  /** 1 accepts the application, 2 refuses it. */
  onDecide: (status: 1 | 2) => void;
}

/** An application, and whether it was accepted or refused. */
export function ApplicationCard({ application, isBusy, onDecide }: Props) {
  const { status, tripName, nickName, createTime } = application;
  // Only 0 counts as waiting. Of the other values, 2 is shown as refused and the rest as accepted.
  const isWaiting = status === 0;
  return (
    <article className={shared.card}>
      <h2 className={shared.heading}>
        {isWaiting ? '申请编辑' : `${status === 2 ? '已拒绝' : '已同意'} | 编辑`}《{tripName}》
      </h2>
      <p className={shared.smallPrint}>申请时间：{createTime}</p>
      <p className={styles.text}>
        {nickName}申请编辑您的路书《{tripName}》
        {isWaiting && '同意后，对方可获得编辑权限，可在我的路书列表查看此路书。'}
      </p>
      {isWaiting && (
        <div className={styles.buttons} data-careful>
          <Button look="secondary" size="l" isBusy={isBusy} onClick={() => onDecide(2)}>
            拒绝
          </Button>
          <Button size="l" isBusy={isBusy} onClick={() => onDecide(1)}>
            同意
          </Button>
        </div>
      )}
    </article>
  );
}
