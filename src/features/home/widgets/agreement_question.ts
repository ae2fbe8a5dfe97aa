import { useEffect, useEffectEvent, useState } from 'react';
import { useIsOnTop } from '../../../navigation/page_hooks';
import { agreementApiProvider, agreementStatusProvider } from '../../agreement/data/agreement_status';
import { PrivacyAgreementDialog } from '../../agreement/widgets/privacy_agreement_dialog';

/** Asks for the user's consent if it is missing. Waits until the page is visible and has been drawn once. */
export function useAgreementQuestion() {
  const isOnTop = useIsOnTop();
  const [isAsking, setAsking] = useState(false);
  const ask = useEffectEvent(async () => {
    const status = agreementStatusProvider();
    if (status.state.agreed || (await status.ready)) return;
    setAsking(true);
    const answer = await PrivacyAgreementDialog.ask();
    if (answer === 'agree') await status.agree(); // then each section loads when it comes into view
    if (answer === 'exit') await agreementApiProvider().exitApp();
    setAsking(false); // a link or the back button has closed the question: ask again
  });
  useEffect(() => {
    if (!isOnTop || isAsking) return;
    const frame = requestAnimationFrame(() => ask());
    return () => cancelAnimationFrame(frame);
  }, [isOnTop, isAsking]);
}
