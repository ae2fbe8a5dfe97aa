/*
 * Checks the texts and states of the download steps for running, stopped and finished downloads.
 */
import { expect, test } from 'vitest';
import { RoutebookOfflineDownloadTask } from '../../../services/offline_store/offline_records';
import { downloadStages } from './download_stages';

/**
 * Two days make five stages: two before the days and one after them. The first name tests
 * trimming, the second a day without a name.
 */
const task = (more: object) =>
  RoutebookOfflineDownloadTask.fromJson({ totalDayCount: 2, dayDisplayNames: [' 维克 ', ''], ...more });
const told = (stages: ReturnType<typeof downloadStages>) =>
  stages.map(({ title, subtitle, state }) => `${title}/${subtitle}/${state}`);

test('the stages before the present one are done, those after it wait', () => {
  expect(told(downloadStages(task({ currentStageIndex: 3 })))).toEqual([
    '分析路书内容/已完成/completed',
    '下载基本信息/已完成/completed',
    '第1天 维克/正在下载第1天 维克/active',
    '第2天/等待下载/pending',
    '整理已下载数据/等待下载/pending',
  ]);
});

test.each([
  ['paused', '已暂停，可继续下载'],
  ['failed', '下载中断，可继续重试'],
])('a download that is %s can go on at its stage', (status, subtitle) => {
  // Stage 5 is the last of the five.
  expect(downloadStages(task({ currentStageIndex: 5, status })).at(-1)).toMatchObject({ subtitle, state: 'active' });
});

test('a complete download has nothing left to do', () => {
  // Without a task there are no days, so three stages remain and the current one counts as 4, past
  // the end.
  expect(downloadStages().map(({ subtitle }) => subtitle)).toEqual(['已完成', '已完成', '已完成']);
});
