/**
 * Draws pictures as SVG text and reads the size of image files from their bytes. `portrait`,
 * `loaf` and `books` each hand two ground colours and some shapes to `square`, which adds the
 * frame, while `landscape` builds a whole document itself. SVG paints in written order, so moving
 * a shape changes what covers what. Each drawing carries its pixel size beside the text, and the
 * two have to agree. `pictureSize` stands apart from the drawing code and looks at headers without
 * decoding the image.
 */
export type Drawing = Readonly<{ svg: string; width: number; height: number }>;

/** `hue` is the ground's, on the colour wheel. */
export type Looks = Readonly<{ hue: number; skin: string; hair: string; cut: keyof typeof HAIRCUTS }>;

/** What lies behind the head, and what over the brow. */
const HAIRCUTS = {
  curls: ["M48 12a29 28 0 1 0 .1 0Z", "M30 42q2-18 18-18t18 18q-7-10-18-10T30 42Z"],
  long: ["M25 44q0-27 23-27t23 27l3 36H22Z", "M29 46q0-23 19-23t19 23q-9-5-13-15-9 11-25 15Z"],
  short: ["M29 44q-4-26 19-26t19 26Z", "M30 42q-2-22 22-25 17 2 14 25l-5-11q-12 5-26 1Z"],
  bun: [
    "M48 7a10 10 0 1 1-.1 0ZM28 48q-2-29 20-29t20 29Z",
    "M30 44q0-21 18-21t18 21q-12-4-18-14-6 10-18 14Z",
  ],
} as const;

/** An evening over water, in the colours around a hue of the colour wheel. */
export function landscape(hue: number, width = 1200, height = 800): Drawing {
  // Turns the base hue by some degrees: with a hue of 200, `tone(-50, 45, 62)` gives `hsl(150 45%
  // 62%)`. Results below 0 or above 360 are fine, since hue angles wrap around.
  const tone = (turn: number, saturation: number, light: number) =>
    `hsl(${hue + turn} ${saturation}% ${light}%)`;
  // The shapes are always laid out on 1200 by 800 units, whatever size is asked for. `slice` fills
  // the size and crops the rest evenly: at 800 by 800, 200 units fall away on the left and on the
  // right.
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 1200 800" preserveAspectRatio="xMidYMid slice">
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

export function portrait({ hue, skin, hair, cut }: Looks): Drawing {
  // The order of each pair in `HAIRCUTS` matters: the first path is drawn before the shoulders and
  // face, the second after the face so that it covers the brow.
  const [behind, fringe] = HAIRCUTS[cut];
  return square(
    [`hsl(${hue} 80% 86%)`, `hsl(${hue + 14} 68% 74%)`],
    `<path d="${behind}" fill="${hair}"/>
  <path d="M14 96q2-24 34-24t34 24Z" fill="hsl(${hue + 10} 42% 42%)"/>
  <path d="M41 60h14v13q-7 8-14 0Z" fill="${skin}"/>
  <path d="M41 60h14v7q-7 5-14 1Z" opacity=".14"/>
  <ellipse cx="48" cy="45" rx="17" ry="20" fill="${skin}"/>
  <path d="${fringe}" fill="${hair}"/>
  <path d="M41 45v1.5M55 45v1.5" stroke="#2b1d19" stroke-width="3" stroke-linecap="round"/>
  <path d="M42 54h12q-1 5-6 5t-6-5Z" fill="#fff"/>`,
  );
}

/**
 * The loaf reaches down to y 71 and the board begins at 66, so the loaf has to be drawn after it
 * to rest on it.
 */
export function loaf(): Drawing {
  return square(
    ["#f8e7bd", "#e3bd72"],
    `<rect y="66" width="96" height="30" fill="#9c6a3d"/>
  <path d="M15 60q0-30 33-30t33 30q0 11-12 11H27q-12 0-12-11Z" fill="#c47c35"/>
  <path d="M30 53q2-8 8-12M44 53q2-9 8-14M58 54q2-7 7-11" fill="none" stroke="#fbeccb" stroke-width="4.5" stroke-linecap="round"/>`,
  );
}

/**
 * The three upright shapes all end at y 72, where the shelf begins: 30 + 42, 23 + 49 and 29 + 43.
 * The last leans by turning around its own lower left corner, (63, 72), which stays on the shelf.
 */
export function books(): Drawing {
  return square(
    ["#cfc6f7", "#8f7fe0"],
    `<rect y="72" width="96" height="24" fill="#4b3f94"/>
  <rect x="21" y="30" width="14" height="42" rx="2" fill="#f08fa8"/>
  <rect x="37" y="23" width="15" height="49" rx="2" fill="#fff6e4"/>
  <rect x="63" y="29" width="13" height="43" rx="2" fill="#f6cf5c" transform="rotate(-14 63 72)"/>
  <path d="M24 38h8M40 32h9M40 37h9" stroke="#4b3f94" stroke-width="2" opacity=".55"/>`,
  );
}

/** Shapes in a box of 96 by 96, on a ground that runs from one colour down to another. */
function square([top, bottom]: readonly [string, string], shapes: string): Drawing {
  // Four pixels to each unit of the 96 box.
  const side = 384;
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${side}" height="${side}" viewBox="0 0 96 96">
  <linearGradient id="ground" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient>
  <rect width="96" height="96" fill="url(#ground)"/>
  ${shapes}
</svg>`;
  return { svg, width: side, height: side };
}

/** The size that a PNG, GIF, JPEG or moving WebP file states; nothing for other files. */
export function pictureSize(bytes: Buffer): { width: number; height: number } | undefined {
  // The PNG branch reads four bytes from offset 20, so it needs 24. That also covers the GIF
  // fields and the first reads for the other formats.
  if (bytes.length < 24) return undefined;
  // The letters start at the second byte of a PNG. Its sizes are big-endian, those of a GIF
  // little-endian.
  if (bytes.toString("latin1", 1, 4) === "PNG")
    return { width: bytes.readUInt32BE(16), height: bytes.readUInt32BE(20) };
  if (bytes.toString("latin1", 0, 3) === "GIF")
    return { width: bytes.readUInt16LE(6), height: bytes.readUInt16LE(8) };
  // This header stores each side less one in three bytes, so a stored 1199 means 1200. The height
  // ends at byte 30, hence the longer minimum.
  if (bytes.length >= 30 && bytes.toString("latin1", 8, 16) === "WEBPVP8X")
    return { width: bytes.readUIntLE(24, 3) + 1, height: bytes.readUIntLE(27, 3) + 1 };
  if (bytes.readUInt16BE(0) !== 0xffd8) return undefined;
  // Walks the JPEG segments. A segment's length counts its own two bytes but not the two of the
  // marker: one at 2 with length 16 leads to 2 + 2 + 16 = 20. The bound keeps the reads up to `at
  // + 8` inside the buffer, and each step moves at least two bytes, so the loop ends even on odd
  // data.
  for (let at = 2; at + 9 <= bytes.length; at += 2 + bytes.readUInt16BE(at + 2)) {
    const isFrameHeader = [0xffc0, 0xffc1, 0xffc2].includes(bytes.readUInt16BE(at));
    // A frame header states the height before the width, after its length and one byte of
    // precision.
    if (isFrameHeader) return { width: bytes.readUInt16BE(at + 7), height: bytes.readUInt16BE(at + 5) };
  }
  return undefined;
}
