/** The app's width in pixels: on a wide window it stands in the middle, as theme.css has it. */
export const appWidth = () => Math.min(innerWidth, 430);

/** Layout units, 1/750 of the screen's width, in pixels: for what is drawn or moved by code rather than by CSS. */
export const rpx = (units: number) => (units / 750) * appWidth();

/** The height of the device's status bar over the page, in pixels. */
export const insetTop = () =>
  Number.parseFloat(getComputedStyle(document.documentElement).getPropertyValue('--inset-top')) || 0;
