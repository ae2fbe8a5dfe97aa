/*
 * Renders two texts through the same widget: one written as HTML, the other as Markdown that is
 * converted to HTML first. Both mix ordinary travel content with markup that, if a browser acted
 * on it, would rename the page, cover it or request addresses under /spy/.
 */
import { markdownToHtml } from '../../src/utils/markdown';
import { RichText } from '../../src/widgets/rich_text';

/**
 * The doubled backslash leaves a single one in the string. CSS reads \72 as the letter r, so that
 * value means url( without containing the word.
 */
const html = `
  <h3 style="color: #3c90ff">签证与保险</h3>
  <p>冰岛属于<b>申根国家</b>，请提前办理。<a href="https://example.com/visa">办理说明</a></p>
  <img src="${location.origin}/media/lake/7.jpg" onerror="document.title = '被改'">
  <img src="x" onerror="document.title = '被改'">
  <a href="javascript:document.title='被改'">奇怪的链接</a>
  <div style="position: fixed; inset: 0; background: red">盖住页面</div>
  <script>document.title = '被改'</script><iframe src="https://example.com"></iframe>
  <form action="https://example.com"><input name="password"></form>
  <table background="/spy/table"><tr><td background="/spy/cell">表格</td></tr></table>
  <p style="background: url(/spy/css); list-style: u\\72l('/spy/escaped')">样式</p>
  <p style="--spy: url(/spy/variable); background: var(--spy)">变量</p>
  <p style="background: url(/spy/fallback) var(--none,)">备用</p>
  <p style="color: rgb(60, 144, 255); content: image-set('/spy/set' 1x)">蓝色</p>`;

const markdown = `
**第一天**：金圈，别忘了：

1. 辛格维利尔国家公园
2. [黄金瀑布](https://example.com/gullfoss)

| 项目 | 价格 |
| --- | --- |
| 停车 | 1000 克朗 |

<img src=x onerror="document.title='被改'">`;

export default function Texts() {
  return (
    <div style={{ padding: 16 }}>
      <RichText html={html} />
      <hr />
      <RichText html={markdownToHtml(markdown)} />
    </div>
  );
}
