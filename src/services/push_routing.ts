import { nav, pathOf, queryOf } from '../navigation/navigator';
import { firstText, type PushMessage } from './push_message';

/** The address of the page that a notification stands for; undefined when it opens none. */
export function routeOfPushMessage(message: PushMessage): string | undefined {
  return businessRoute(message) ?? (message.route?.startsWith('/') ? message.route : undefined);
}
function businessRoute({ raw, extras, type, uuid }: PushMessage): string | undefined {
  const kind = type?.toLowerCase();
  if (kind === 'new_dest' && uuid) return `/destination?${new URLSearchParams({ destUid: uuid })}`;
  if (kind === 'new_package_tour' && uuid) return `/package-tour/detail?${new URLSearchParams({ routeUid: uuid })}`;
  if (kind !== 'webview') return undefined;

  const read = (key: string) => firstText(extras, [key]) ?? firstText(raw, [key]);
  const url = read('url') ?? read('targetUrl');
  const title = read('title');
  return url && `/poi/website?${new URLSearchParams({ url, ...(title && { title }) })}`;
}

/** A tab replaces all pages. Other pages open above the current page, or above the home tab during the splash. */
export function openPushRoute(route: string) {
  const path = pathOf(route);
  if (!nav.knows(path)) return nav.go('/home');
  if (nav.isTab(path)) return nav.go(route);
  if (nav.top.path === '/splash') nav.go('/home');
  const query = queryOf(route);
  if (path !== '/poi/website') nav.pushLocation(route);
  // Unlike the title in a link, this one comes from the operator, so it is shown.
  else nav.push(path, { url: query.get('url') ?? '', title: query.get('title') ?? '官网' });
}
