import type { Page } from '@playwright/test';

/** What the native host tells the app by itself. */
interface HostCall {
  channel: 'app.link' | 'app.push';
  method: 'onLinkReceived' | 'onNotificationOpened';
  value: unknown;
}
export const link = (value: string): HostCall => ({ channel: 'app.link', method: 'onLinkReceived', value });
export const notification = (value: object): HostCall => ({
  channel: 'app.push',
  method: 'onNotificationOpened',
  value,
});

/** The user follows a link or notification outside of the app, which runs. */
export const play = (page: Page, call: HostCall) =>
  page.evaluate(detail => dispatchEvent(new CustomEvent('host-call', { detail })), call);

/** The next start of the app is one by that link or notification. */
export const launchBy = (page: Page, call: HostCall) =>
  page.addInitScript(
    detail => addEventListener('DOMContentLoaded', () => dispatchEvent(new CustomEvent('host-call', { detail }))),
    call,
  );
