import { documentsDirectory, temporaryDirectory } from './files';

/**
 * The file that a path leads to once "." and ".." are resolved, or undefined when it lies outside of the app's own
 * folders. Texts of the server can name any file, so every such path goes through here.
 */
export function ownPath(path: string): string | undefined {
  const parts: string[] = [];
  for (const part of path.split('/')) {
    if (part === '..') parts.pop();
    else if (part && part !== '.') parts.push(part);
  }
  const resolved = `/${parts.join('/')}`;
  return [documentsDirectory, temporaryDirectory].some(own => resolved.startsWith(`${own}/`)) ? resolved : undefined;
}
