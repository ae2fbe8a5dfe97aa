import { useEffect, useEffectEvent, useState } from 'react';
import { useIsOnTop } from '../../../navigation/page_hooks';
import { agreementApiProvider, agreementStatusProvider } from '../../agreement/data/agreement_status';
import { PrivacyAgreementDialog } from '../../agreement/widgets/privacy_agreement_dialog';

/** Asks for the user's consent while it is missing and the page shows, after its first frame. */
export function useAgreementQuestion() {
  const isOnTop = useIsOnTop();
  const [isAsking, setAsking] = useState(false);
  const ask = useEffectEvent(async () => {
    const status = agreementStatusProvider();
    if (status.state.agreed || (await status.ready)) return;
    setAsking(true);
    const answer = await PrivacyAgreementDialog.ask();
    if (answer === 'agree') await status.agree(); // the sections load as they appear
    if (answer === 'exit') await agreementApiProvider().exitApp();
    setAsking(false); // a link or the back button has closed the question: it comes again
  });
  useEffect(() => {
    if (!isOnTop || isAsking) return;
    const frame = requestAnimationFrame(() => ask());
    return () => cancelAnimationFrame(frame);
  }, [isOnTop, isAsking]);
}
