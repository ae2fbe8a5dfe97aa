/*
 * Asks for the privacy agreement on a tap and shows the answer in a toast, or 无 for null and
 * undefined.
 */
import { PrivacyAgreementDialog } from '../../src/features/agreement/widgets/privacy_agreement_dialog';
import { toast } from '../../src/utils/toast';

const ask = async () => toast.text(`选择：${(await PrivacyAgreementDialog.ask()) ?? '无'}`);

export default function PrivacyDialogs() {
  return (
    <button type="button" style={{ padding: 16 }} onClick={ask}>
      询问
    </button>
  );
}
