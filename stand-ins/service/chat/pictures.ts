export type Drawing = Readonly<{ svg: string; width: number; height: number }>;

/** An evening over water, in the colours around a hue of the colour wheel. */
export function landscape(hue: number): Drawing {
  const [width, height] = [1200, 800];
  const tone = (turn: number, saturation: number, light: number) =>
    `hsl(${hue + turn} ${saturation}% ${light}%)`;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">
  <linearGradient id="sky" x2="0" y2="1"><stop stop-color="${tone(-50, 45, 62)}"/><stop offset="1" stop-color="${tone(15, 95, 76)}"/></linearGradient>
  <linearGradient id="sea" x2="0" y2="1"><stop stop-color="${tone(-5, 65, 66)}"/><stop offset="1" stop-color="${tone(-130, 35, 34)}"/></linearGradient>
  <rect width="1200" height="520" fill="url(#sky)"/>
  <circle cx="780" cy="430" r="96" fill="${tone(25, 100, 92)}"/>
  <path d="M0 400Q180 300 380 410T760 490 1200 440V520H0Z" fill="${tone(-55, 28, 52)}"/>
  <rect y="520" width="1200" height="280" fill="url(#sea)"/>
  <path d="M690 556h180M720 592h120M748 628h64" stroke="${tone(25, 100, 90)}" stroke-width="8" stroke-linecap="round" opacity=".7"/>
  <path d="M0 470Q160 450 300 590T620 800H0Z" fill="${tone(-100, 28, 24)}"/>
</svg>`;
  return { svg, width, height };
}

/** The size that a PNG, GIF or JPEG file states; nothing for other files. */
export function pictureSize(bytes: Buffer): { width: number; height: number } | undefined {
  if (bytes.length < 24) return undefined;
  if (bytes.toString("latin1", 1, 4) === "PNG")
    return { width: bytes.readUInt32BE(16), height: bytes.readUInt32BE(20) };
  if (bytes.toString("latin1", 0, 3) === "GIF")
    return { width: bytes.readUInt16LE(6), height: bytes.readUInt16LE(8) };
  if (bytes.readUInt16BE(0) !== 0xffd8) return undefined;
  for (let at = 2; at + 9 <= bytes.length; at += 2 + bytes.readUInt16BE(at + 2)) {
    const isFrameHeader = [0xffc0, 0xffc1, 0xffc2].includes(bytes.readUInt16BE(at));
    if (isFrameHeader) return { width: bytes.readUInt16BE(at + 7), height: bytes.readUInt16BE(at + 5) };
  }
  return undefined;
}
