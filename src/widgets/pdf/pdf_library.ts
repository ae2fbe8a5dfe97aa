import { getDocument, type PDFDocumentProxy, PDFWorker } from 'pdfjs-dist/legacy/build/pdf.mjs';
import PdfWorker from 'pdfjs-dist/legacy/build/pdf.worker.mjs?worker';

/** Files that documents need but often do not contain: tables for Chinese text, common fonts, picture formats. */
const shipped = new Map(
  Object.entries(
    import.meta.glob<string>(
      [
        '/node_modules/pdfjs-dist/cmaps/*.bcmap',
        '/node_modules/pdfjs-dist/standard_fonts/*.{pfb,ttf}',
        '/node_modules/pdfjs-dist/wasm/*.wasm',
      ],
      { query: '?url', import: 'default', eager: true },
    ),
  ).map(([path, address]) => [path.replace(/^.*\//, ''), address]),
);

async function read(name: string): Promise<Uint8Array> {
  const address = shipped.get(name);
  if (!address) throw new Error(`The app has no ${name}`);
  return new Uint8Array(await (await fetch(address)).arrayBuffer());
}

class CMapReaderFactory {
  fetch = async ({ name }: { name: string }) => ({ cMapData: await read(`${name}.bcmap`), isCompressed: true });
}
class FileFactory {
  fetch = ({ filename }: { filename: string }) => read(filename);
}

/** The thread that reads documents; there is none while no document is open. */
let thread: { port: Worker; worker: PDFWorker } | undefined;
let openCount = 0;

function startThread() {
  const port = new PdfWorker();
  return { port, worker: PDFWorker.create({ port }) };
}

interface OpenPdf {
  readonly pdf: PDFDocumentProxy;
  readonly close: () => Promise<void>;
}

/** Opens a document; its scripts never run. */
export async function openPdf(file: Blob): Promise<OpenPdf> {
  const data = await file.arrayBuffer();
  openCount++;
  thread ??= startThread();
  const opening = getDocument({
    data,
    worker: thread.worker,
    isEvalSupported: false,
    useWorkerFetch: false,
    CMapReaderFactory,
    StandardFontDataFactory: FileFactory,
    WasmFactory: FileFactory,
  });
  const close = async () => {
    await opening.destroy();
    if (--openCount > 0) return;
    thread?.worker.destroy();
    thread?.port.terminate();
    thread = undefined;
  };
  try {
    return { pdf: await opening.promise, close };
  } catch (error) {
    await close();
    throw error;
  }
}
