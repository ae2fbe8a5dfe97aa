import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { Random } from '../random';
import type { MediaFile } from './files';

const kinds = {
  sound: { type: 'audio/mpeg', files: ['harbour.mp3', 'village.mp3', 'lakeside.mp3', 'caravan.mp3', 'summit.mp3'] },
  video: { type: 'video/mp4', files: ['lake.mp4', 'road.mp4', 'aurora.mp4'] },
};

/** The sound or video at this path: one of a few, always the same one for a seed. */
export function recordingAt(path: string): MediaFile | undefined {
  const [, kind, seed] = /^\/media\/(sound|video)\/([^/]+)\.mp[34]$/.exec(path) ?? [];
  if (!kind || !seed) return undefined;
  const { type, files } = kinds[kind as keyof typeof kinds];
  const file = new Random(`${kind}/${decodeURIComponent(seed)}`).pick(files);
  return { type, bytes: readFileSync(join(import.meta.dirname, 'recordings', file)) };
}
