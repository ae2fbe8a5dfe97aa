import { settings } from '../../../../config/settings';
import { WebPage } from '../../../../widgets/web_page';

/** The operator's article about a printed book. */
export default function TripPaperExamplePage() {
  return <WebPage title="打印样例" url={settings.printedBookSample} />;
}
