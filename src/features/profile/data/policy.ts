import { settings } from '../../../config/settings';

export interface PolicyItem {
  text: string;
  isHeading: boolean;
}

/** Reads an agreement. Each line is a paragraph, and headings begin with "# ". */
export function policyOf(agreement: string): readonly PolicyItem[] {
  return agreement
    .trim()
    .split(/\n+/)
    .map(line => ({ text: line.replace(/^# /, ''), isHeading: line.startsWith('# ') }));
}

/** How to reach the operator, for both agreements. */
export const contactWays = [
  '应用内“个人中心”的“联系客服”与“意见反馈”',
  settings.servicePhone && `客服电话 ${settings.servicePhone}`,
  settings.serviceMail && `电子邮箱 ${settings.serviceMail}`,
]
  .filter(Boolean)
  .join('；');
