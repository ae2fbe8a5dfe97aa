/** Layout units, 1/750 of the screen's width, in pixels: for what is drawn or moved by code rather than by CSS. */
export const rpx = (units: number) => (units / 750) * Math.min(innerWidth, 430);
