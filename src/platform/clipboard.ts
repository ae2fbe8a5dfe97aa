/** Puts a text on the system's clipboard; false when the device refuses it. */
export async function copyText(text: string): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(text);
    return true;
  } catch (error) {
    console.debug(`Clipboard refused a text: ${error}`);
    return false;
  }
}
