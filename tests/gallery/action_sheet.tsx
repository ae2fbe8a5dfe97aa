/*
 * Offers a button for each way to open an action sheet or the dialog after a download, and shows
 * the answer as a toast. The helper's menu appears in three states: nothing stored, a download
 * running, and one finished. The two sheets built here add a disabled row, an empty second line
 * and a list of twenty options.
 */
import { toast } from '../../src/utils/toast';
import { AppActionSheet } from '../../src/widgets/action_sheet';
import { OfflineCacheActionHelper } from '../../src/widgets/offline_cache_action_helper';

/**
 * Null and undefined are shown as 无, while an answer of false or 0 is still printed as it is.
 */
const tell = async (choice: Promise<unknown>) => toast.text(`选择：${(await choice) ?? '无'}`);

const sheets = {
  未下载: () => tell(OfflineCacheActionHelper.showMoreSheet(false)),
  下载中: () => tell(OfflineCacheActionHelper.showMoreSheet(true, { totalBytes: 2048 })),
  已有下载: () => tell(OfflineCacheActionHelper.showMoreSheet(false, { totalBytes: 2048 })),
  导出行程: () =>
    tell(
      AppActionSheet.show('导出行程', [
        { label: '导出为图片', subLabel: '适合发给同行的朋友', value: 'image' },
        { label: '导出为文档', subLabel: '', value: 'document' },
        { label: '导出为表格', subLabel: '请先添加费用', value: 'table', enabled: false },
      ]),
    ),
  很多选项: () =>
    tell(
      AppActionSheet.show(
        '选择天数',
        Array.from({ length: 20 }, (_, i) => ({ label: `第${i + 1}天`, value: i + 1 })),
      ),
    ),
  下载完成: () => tell(OfflineCacheActionHelper.showCacheSuccessDialog()),
};

export default function Sheets() {
  return Object.entries(sheets).map(([name, open]) => (
    <button key={name} type="button" style={{ display: 'block', padding: 16 }} onClick={open}>
      {name}
    </button>
  ));
}
