interface StopIcon {
  /** The icon as a data address. */
  iconAsset: string;
  anchorX: number;
  anchorY: number;
}

/** A round icon with a stop's number, or a wider one for "起/终". `size` is the round icon's, with some margin. */
export function stopIcon(label: string, color: string, size: number): StopIcon {
  const isWord = label.length > 1 && Number.isNaN(Number(label));
  const isLong = isWord && label.length > 2;
  const ring = 0.06;
  const height = 0.64 + ring;
  const width = isLong ? 1.08 : height;
  const fontSize = isWord ? 0.24 : label.length < 3 ? 0.28 : 0.22;
  const inner = { width: width - ring, height: height - ring };
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width * size}" height="${height * size}" viewBox="0 0 ${width} ${height}">
<rect x="${ring / 2}" y="${ring / 2}" width="${inner.width}" height="${inner.height}" rx="${inner.height / 2}" fill="${color}" stroke="#fff" stroke-width="${ring}"/>
<text x="50%" y="${height / 2 + fontSize * 0.36}" font-size="${fontSize}" font-weight="700" font-family="Noto Sans CJK SC,Noto Sans SC,system-ui,sans-serif" text-anchor="middle" fill="#fff">${label}</text>
</svg>`;
  // The lower edge of the coloured part lies on the stop's place.
  return { iconAsset: `data:image/svg+xml,${encodeURIComponent(svg)}`, anchorX: 0.5, anchorY: 1 - ring / 2 / height };
}
