import { getDocument, PDFWorker } from 'pdfjs-dist/legacy/build/pdf.mjs';
import PdfWorker from 'pdfjs-dist/legacy/build/pdf.worker.mjs?worker';

/** What documents may need and rarely bring along: how Chinese text is written, common fonts, kinds of pictures. */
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

let worker: PDFWorker | undefined;

/** Opens a document; its scripts never run. */
export async function openPdf(file: Blob) {
  worker ??= PDFWorker.create({ port: new PdfWorker() });
  const opening = getDocument({
    data: await file.arrayBuffer(),
    worker,
    isEvalSupported: false,
    useWorkerFetch: false,
    CMapReaderFactory,
    StandardFontDataFactory: FileFactory,
    WasmFactory: FileFactory,
  });
  return opening.promise;
}
