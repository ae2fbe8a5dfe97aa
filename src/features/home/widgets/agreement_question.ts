import { useEffect } from 'react';
import { agreementApiProvider, agreementStatusProvider } from '../../agreement/data/agreement_status';
import { PrivacyAgreementDialog } from '../../agreement/widgets/privacy_agreement_dialog';

/** Asks for the user's consent where it is missing: once per page, after its first frame. */
export function useAgreementQuestion() {
  useEffect(() => {
    let isGone = false;
    const ask = async () => {
      const status = agreementStatusProvider();
      await status.ready;
      if (isGone || status.state.agreed) return;
      const answer = await PrivacyAgreementDialog.ask();
      if (isGone) return;
      if (answer === 'agree') await status.agree(); // the sections load as they appear
      if (answer === 'exit') await agreementApiProvider().exitApp();
    };
    const frame = requestAnimationFrame(ask);
    return () => {
      isGone = true;
      cancelAnimationFrame(frame);
    };
  }, []);
}
