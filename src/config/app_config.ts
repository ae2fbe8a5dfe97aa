import { settings } from './settings';

export type AppEnv = 'prod';

/** The app's configuration: built once at start, then only read. */
export class AppConfig {
  private static built: AppConfig | undefined;

  private constructor(
    readonly env: AppEnv,
    /** Origin of the main API host, without a slash at its end. */
    readonly apiBaseUrl: string,
  ) {}

  static init() {
    AppConfig.built ??= new AppConfig('prod', settings.apiHost);
  }
  static get instance(): AppConfig {
    if (!AppConfig.built) throw new Error('AppConfig has not been initialized.');
    return AppConfig.built;
  }
}
