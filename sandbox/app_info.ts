import type { Release } from './world/account/types';
import type { World } from './world/types';

/** Stands for the page on the operator's site from which users get the newest version. */
export function appInfoPage({ releases }: World): string {
  const { version, title, content, publishTime } = releases[0] as Release;
  return `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>栖岚驿旅行</title>
<style>
  body { margin: 0; padding: 64px 24px; background: linear-gradient(#d5e7ff, #f5f7fb 320px) no-repeat #f5f7fb; color: #222; font: 16px/1.7 system-ui, sans-serif; text-align: center }
  img { width: 88px; border-radius: 22px }
  h1 { margin: 16px 0 4px; font-size: 24px }
  small { color: #666 }
  section { max-width: 420px; margin: 32px auto; padding: 20px 24px; border-radius: 16px; background: #fff; text-align: left; white-space: pre-line }
  b { display: block }
</style>
<img src="/images/app_icon.svg" alt="">
<h1>栖岚驿旅行</h1>
<small>最新版本 ${version}，更新于 ${publishTime.slice(0, 10)}</small>
<section><b>${title}</b>${content}</section>
<small>请在手机的应用商店中搜索“栖岚驿旅行”进行更新</small>
</html>
`;
}
