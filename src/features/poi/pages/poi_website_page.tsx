import type { PoiWebsiteArgs } from '../../../navigation/route_types';
import { WebPage } from '../../../widgets/web_page';

/** Every web link that the app opens within itself leads here. */
export default function PoiWebsitePage(args: PoiWebsiteArgs) {
  return <WebPage {...args} />;
}
