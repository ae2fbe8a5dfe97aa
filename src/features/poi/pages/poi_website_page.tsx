import type { PoiWebsiteArgs } from '../../../navigation/route_types';
import { WebPage } from '../../../widgets/web_page';

/** Shows the web pages that are opened inside the app. */
export default function PoiWebsitePage(args: PoiWebsiteArgs) {
  return <WebPage {...args} />;
}
