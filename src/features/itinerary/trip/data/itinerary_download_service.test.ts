import { beforeEach, expect, test, vi } from 'vitest';
import { toBase64 } from '../../../../platform/base64';
import { openWithApp, saveToDownloads } from '../../../../platform/outgoing_files';
import { ItineraryDownloadService } from './itinerary_download_service';
import { bytesOfDocument, outgoingDocument } from './trip_documents';

vi.mock('../../../../platform/outgoing_files', () => ({ openWithApp: vi.fn(), saveToDownloads: vi.fn() }));

const bytes = new Uint8Array([251, 239, 190, 1]); // "++++AQ==", or "----AQ" in the base64 for addresses
const other = new Uint8Array([7]);

test.each([
  ['东京五日游', 'trip.pdf', false, '东京五日游.pdf'],
  ['东京五日游', 'trip.xlsx', true, 'trip.xlsx'],
  ['Kyoto', '0', true, 'Kyoto.xlsx'],
  [' 0X ', 'report.PDF', false, 'report.PDF'],
  ['', ' ', true, '行程单.xlsx'],
  ['A/B:C', '', false, 'A_B_C.pdf'],
  ['../\u0000x\n', '', false, '.._x.pdf'],
])(
  'the trip %j, called %j by the server, leaves the app as a file with a sound name',
  (tripName, serverName, isSpreadsheet, name) => {
    expect(outgoingDocument({ tripName, serverName, isSpreadsheet }).name).toBe(name);
  },
);

test.each(['++++AQ==', '----AQ', 'data:application/pdf;base64,++\r\n++AQ=='])(
  'the server’s document is decoded from %j',
  file => {
    expect(bytesOfDocument({ name: 'a', file })).toEqual(bytes);
  },
);

const server = { downloadTripPdf: vi.fn(), downloadTripExcel: vi.fn() };
const kept = new Map<string, Uint8Array<ArrayBuffer>>();
const store = {
  writeBinaryFile: async (data: Uint8Array<ArrayBuffer>, path: string) => {
    kept.set(path, data);
    return path;
  },
  readBinaryFileBytes: async (path: string) => kept.get(path),
};
const service = new ItineraryDownloadService(server, store);
const trip = { tripUid: 'T', name: '京都' };
const chinese = { isChinese: true, isEnglish: false, isSpreadsheet: false };

beforeEach(() => {
  vi.resetAllMocks();
  kept.clear();
});

test('a document is kept for days without a network, and opened', async () => {
  server.downloadTripPdf.mockResolvedValueOnce({ name: 'x', file: toBase64(bytes) });
  vi.mocked(openWithApp).mockResolvedValue(true);
  expect(await service.downloadAndOpenTripFile(trip, chinese)).toEqual({ opened: true });
  server.downloadTripPdf.mockRejectedValueOnce(new Error('offline'));
  expect(await service.downloadAndOpenTripFile(trip, chinese)).toEqual({ opened: true });
  expect(vi.mocked(openWithApp).mock.calls.map(([file]) => file)).toEqual(
    Array(2).fill({ name: '京都.pdf', type: 'application/pdf', bytes }),
  );
  expect([...kept.keys()]).toEqual(['downloads/itinerary/T/pdf_zh.pdf']);
  expect(saveToDownloads).not.toHaveBeenCalled();
});

test('a broken answer leaves the kept document alone, and fails without one', async () => {
  const broken = { name: 'x', file: '!' };
  server.downloadTripPdf.mockResolvedValue(broken);
  await expect(service.downloadAndOpenTripFile(trip, chinese)).rejects.toThrow();
  kept.set('downloads/itinerary/T/pdf_zh.pdf', other);
  await service.downloadAndOpenTripFile(trip, chinese);
  expect(vi.mocked(openWithApp).mock.lastCall?.[0].bytes).toEqual(other);
});

test('on a slow network the kept document opens after some seconds', async () => {
  vi.useFakeTimers();
  kept.set('downloads/itinerary/T/pdf_zh.pdf', other);
  server.downloadTripPdf.mockReturnValueOnce(new Promise(() => {}));
  vi.mocked(openWithApp).mockResolvedValue(true);
  const opened = service.downloadAndOpenTripFile(trip, chinese);
  await vi.advanceTimersByTimeAsync(8000);
  expect(await opened).toEqual({ opened: true });
  expect(vi.mocked(openWithApp).mock.lastCall?.[0].bytes).toEqual(other);
  vi.useRealTimers();
});

test('a document that no app opens, or whose page was left, is saved to the downloads', async () => {
  const sheet = { ...chinese, isSpreadsheet: true };
  server.downloadTripExcel.mockResolvedValue({ name: '行程.xlsx', file: toBase64(bytes) });
  expect(await service.downloadAndOpenTripFile(trip, sheet, () => false)).toEqual({ opened: false });
  expect(openWithApp).not.toHaveBeenCalled();
  vi.mocked(openWithApp).mockRejectedValue(new Error('no such method'));
  expect(await service.downloadAndOpenTripFile(trip, sheet)).toEqual({ opened: false });
  expect(vi.mocked(saveToDownloads).mock.lastCall?.[0]).toMatchObject({ name: '行程.xlsx', bytes });
  vi.mocked(saveToDownloads).mockRejectedValue(new Error('full'));
  await expect(service.downloadAndOpenTripFile(trip, sheet)).rejects.toThrow('full');
});
