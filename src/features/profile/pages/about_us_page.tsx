import { settings } from '../../../config/settings';
import { WebPage } from '../../../widgets/web_page';

export default function AboutUsPage() {
  return <WebPage title="关于我们" url={settings.aboutArticle} />;
}
