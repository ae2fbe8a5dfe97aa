import { integerOf, type JsonObject, textOf } from '../../../utils/json';

/** What the operator tells about one release of the app. */
export interface AppUpdateLog {
  id: number;
  version: string;
  /** The build number. */
  versionCode: string;
  title: string;
  /** Several lines. */
  content: string;
  publishTime: string;
  forceUpdate: boolean;
}
export interface AppUpdatePageResult {
  items: AppUpdateLog[];
  total: number;
}

export function appUpdateLogFromJson(json: JsonObject): AppUpdateLog {
  const text = (name: string) => textOf(json[name]) ?? '';
  return {
    id: integerOf(json['id']) ?? 0,
    version: text('version'),
    versionCode: text('versionCode'),
    title: text('title'),
    content: text('content'),
    publishTime: text('publishTime'),
    forceUpdate: integerOf(json['forceUpdate']) === 1,
  };
}

/** The day of a time such as "2025-03-01 10:20:00". */
export const publishDateLabel = ({ publishTime }: AppUpdateLog) => publishTime.trim().slice(0, 10);
