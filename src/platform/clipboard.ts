/** Puts a text on the system's clipboard; false when the device refuses it. */
export async function copyText(text: string): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(text);
    return true;
  } catch {
    return copySelected(text); // an Android WebView refuses the way above
  }
}

/** Copies like a user who selects the text. This works only right after a tap. */
function copySelected(text: string): boolean {
  const field = document.createElement('textarea');
  Object.assign(field, { value: text, readOnly: true }); // read-only: no keyboard comes up
  field.style.position = 'fixed';
  field.style.opacity = '0';
  document.body.append(field);
  field.select();
  const isCopied = document.execCommand('copy');
  field.remove();
  if (!isCopied) console.debug('Clipboard refused a text');
  return isCopied;
}
