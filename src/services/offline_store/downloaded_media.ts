import { mediaUrlMap } from './media_url_map';

/** The file into which an address was downloaded, if any, also when the server now asks its picture host for another size. */
export function downloadedFile(url: string): string | undefined {
  const path = addressForms(url)
    .map(form => mediaUrlMap.pathOf(form))
    .find(Boolean);
  return path && `file://${path}`;
}

function addressForms(url: string): string[] {
  const plain = url.trim().replaceAll('&amp;', '&');
  const whole = plain.startsWith('//') ? `https:${plain}` : plain;
  return [url, plain, whole, withoutPictureRules(whole)];
}

/** What the picture host is asked to make of a picture stands among the query's parts. */
function withoutPictureRules(url: string): string {
  const [address = '', ...queries] = url.split('?');
  const parts = queries.join('?').split('&');
  const kept = parts.filter(part => part && !/imagemogr2|imageview2|watermark|\/webp/i.test(part));
  return kept.length ? `${address}?${kept.join('&')}` : address;
}
