import type { IncomingMessage, ServerResponse } from 'node:http';
import { Failure, Page } from './call';
import { ownOrigin } from './media/addresses';

const originOf = (request: IncomingMessage) =>
  `${'encrypted' in request.socket ? 'https' : 'http'}://${request.headers.host}`;

export function sendJson(request: IncomingMessage, response: ServerResponse, value: unknown, status = 200): void {
  response.writeHead(status, { 'Content-Type': 'application/json; charset=utf-8', 'Cache-Control': 'no-store' });
  response.end(JSON.stringify(value).replaceAll(ownOrigin, `${originOf(request)}/`));
}

/** The envelope that every answer of the API comes in. */
export function sendResult(request: IncomingMessage, response: ServerResponse, result: unknown): void {
  if (result instanceof Failure) {
    const { code, message, data, status } = result;
    sendJson(request, response, { code, msg: message, data }, status);
  } else if (result instanceof Page) {
    sendJson(request, response, { code: 200, msg: '操作成功', rows: result.rows, total: result.total });
  } else {
    sendJson(request, response, { code: 200, msg: '操作成功', data: result ?? null });
  }
}

/** Sends a file, or only a part of it: a player asks for a part when it jumps ahead. */
export function sendFile(
  request: IncomingMessage,
  response: ServerResponse,
  { type, bytes }: { type: string; bytes: Buffer },
): void {
  const headers = {
    'Content-Type': type,
    'Cache-Control': 'public, max-age=31536000, immutable',
    'Accept-Ranges': 'bytes',
    'X-Content-Type-Options': 'nosniff',
  };
  const range = /^bytes=(\d*)-(\d*)$/.exec(request.headers.range ?? '');
  if (!range || range[0] === 'bytes=-') {
    response.writeHead(200, { ...headers, 'Content-Length': bytes.length });
    response.end(request.method === 'HEAD' ? undefined : bytes);
    return;
  }
  const [, from, to] = range;
  const start = from === '' ? Math.max(0, bytes.length - Number(to)) : Number(from);
  const end = from === '' || to === '' ? bytes.length : Math.min(Number(to) + 1, bytes.length);
  if (start >= end) {
    response.writeHead(416, { 'Content-Range': `bytes */${bytes.length}` }).end();
    return;
  }
  response.writeHead(206, {
    ...headers,
    'Content-Length': end - start,
    'Content-Range': `bytes ${start}-${end - 1}/${bytes.length}`,
  });
  response.end(request.method === 'HEAD' ? undefined : bytes.subarray(start, end));
}
