import { BrowserHost } from './host';

/** Like the real host, it keeps what launched the app until the app asks. Later events are reported at once. */
export class LaunchHost extends BrowserHost {
  private launchedBy: unknown;
  private isAsked = false;

  constructor(private readonly openingMethod: string) {
    super();
  }
  protected tellLaunch = async () => {
    this.isAsked = true;
    return { value: this.launchedBy };
  };
  override call(method: string, value?: unknown) {
    if (method === this.openingMethod && !this.isAsked) this.launchedBy = value;
    else super.call(method, value);
  }
}
