import { AppConfig } from '../config/app_config';
import { regionalBaseUrl } from '../config/server_host_config';
import { settings } from '../config/settings';
import { requestSite } from '../platform/site_request';
import { attempt, within } from '../utils/promises';

const beijingOffset = 8 * 3600_000;
const freshFor = 180_000;

/** Tells the time at the operator's office. It asks a server, because the phone's clock may be wrong. */
export class ServiceClock {
  /** The last time that a server told, and the device's own when it did. */
  private known?: { server: number; device: number };

  /** A date whose UTC hours and minutes are those of Beijing. */
  async beijingNow(): Promise<Date> {
    // The user waits at most 3 seconds. If the server's time comes later, the next call has it.
    const server = await attempt('Server time came too late', () => within(3000, this.serverNow()));
    const utc = server ?? Date.now();
    const beijing = new Date(utc + beijingOffset);
    const source =
      server === undefined
        ? 'fallback to local time for customer service'
        : `use network time for customer service utc=${new Date(utc).toISOString()}`;
    console.debug(`[WeChatCustomerService] ${source} beijing=${beijing.toISOString()}`);
    return beijing;
  }

  private async serverNow(): Promise<number | undefined> {
    const elapsed = Date.now() - (this.known?.device ?? Number.NaN);
    if (this.known && elapsed >= 0 && elapsed <= freshFor) return this.known.server + elapsed;
    this.known = undefined;
    for (const url of [regionalBaseUrl(AppConfig.instance.apiBaseUrl), settings.addAdvisorUrl.trim()]) {
      const server = url ? await timeOf(url) : undefined;
      if (server === undefined) continue;
      this.known = { server, device: Date.now() };
      return server;
    }
    return undefined;
  }
}

/** From 09:30 to the end of the minute 21:00. */
export function isWithinServiceHours(beijing: Date): boolean {
  const minutes = beijing.getUTCHours() * 60 + beijing.getUTCMinutes();
  return minutes >= 9 * 60 + 30 && minutes <= 21 * 60;
}

/** The time that a site stamps on its answers. */
async function timeOf(url: string): Promise<number | undefined> {
  try {
    for (const method of ['HEAD', 'GET'] as const) {
      const userAgent = 'OruvantaApp/1.0 CustomerServiceTime';
      const answer = await requestSite(url, { method, userAgent, patience: 4000 });
      const time = Date.parse(answer.headers.get('date') ?? '');
      if (!Number.isNaN(time)) return time;
    }
  } catch (error) {
    console.debug(`[WeChatCustomerService] fetch network time fail url=${url} error=${error}`);
  }
  return undefined;
}
