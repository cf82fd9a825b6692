// Phones and cameras write into a picture or film where it was made. A still picture is drawn anew and says nothing any
// more. From all others, only that is taken: of a film or TIFF, nothing else may move, since its parts know each other's
// places.

type Bytes = Uint8Array<ArrayBuffer>;

/** How a file that is a row of parts tells each one's name and end. */
type Row = Readonly<{ start: number; nameAt: number; endOf(view: DataView, at: number): number }>;

const PNG: Row = { start: 8, nameAt: 4, endOf: (view, at) => at + 12 + view.getUint32(at) };
const WEBP: Row = {
  start: 12,
  nameAt: 0,
  endOf(view, at) {
    const length = view.getUint32(at + 4, true);
    return at + 8 + length + (length % 2);
  },
};
const FILM: Row = {
  start: 0,
  nameAt: 4,
  endOf(view, at) {
    const length = view.getUint32(at);
    const isLong = length === 1 && at + 16 <= view.byteLength;
    return at + (isLong ? Number(view.getBigUint64(at + 8)) : length);
  },
};

/** Whether these are the first bytes of a picture that the page draws. A BMP has no place to tell. */
const DRAWN = /^(?:\xFF\xD8\xFF|\x89PNG\r|GIF8[79]a|RIFF.{4}WEBP|.{4}ftyp(?=.{0,32}avi[fs]))/s;
const TIFF = /^(?:II\*\0|MM\0\*)/;
/** They begin with a length, which no text does. */
const FILMS = /^[^ -~].{3}(?:ftyp|moov|mdat|wide|free|skip|pnot)/s;
const HEAD_BYTES = 48;

/** In films, a value's type and language come before it. */
const POSITIONS = [
  /((?:\xA9xyz|data\0{3}.).{4})([-+][\d.]+[-+][-+\d./]+)/gs,
  /((?<!\/)exif:GPS\w+(?:=["']|>))([^"'<]+)/g,
];
/** Programs write theirs before a GIF's first picture. */
const GIF_NOTES_BYTES = 64 * 1024;

/** By its content: phones and browsers also save pictures as “photo.jpeg_large”, or under no type at all. */
export async function isDrawnPicture(file: Blob): Promise<boolean> {
  return DRAWN.test(await headOf(file));
}

/** The picture if it may move, or nothing. */
export async function movingPicture(picture: Blob): Promise<Blob | undefined> {
  const head = await headOf(picture);
  if (!/^(?:GIF|\x89PNG|RIFF)/.test(head)) return undefined;
  const bytes = new Uint8Array(await picture.arrayBuffer());
  if (head.startsWith("GIF")) {
    blankPositions(bytes.subarray(0, GIF_NOTES_BYTES));
    return new Blob([bytes], { type: "image/gif" });
  }
  if (head.startsWith("\x89PNG")) {
    const parts = partsOf(bytes, PNG);
    if (!parts.some(({ name }) => name === "acTL")) return undefined;
    const kept = parts.filter(({ name }) => !/^(?:eXIf|tEXt|[iz]TXt)$/.test(name));
    return new Blob([bytes.subarray(0, PNG.start), ...kept.map((part) => part.bytes)], { type: "image/png" });
  }
  const parts = partsOf(bytes, WEBP);
  if (!parts.some(({ name }) => name === "ANIM")) return undefined;
  const kept = parts.filter(({ name }) => name !== "EXIF" && name !== "XMP ").map((part) => part.bytes);
  const start = bytes.slice(0, WEBP.start);
  const length = kept.reduce((sum, part) => sum + part.length, start.length);
  new DataView(start.buffer).setUint32(4, length - 8, true);
  // The first part tells which others there are.
  const [first] = kept;
  if (first?.[8]) first[8] &= ~0b1100;
  return new Blob([start, ...kept], { type: "image/webp" });
}

/** A film, or a picture that the page can't draw. Any other file stays the same. */
export async function withoutPlace(file: Blob): Promise<Blob> {
  const head = await headOf(file);
  const isTiff = TIFF.test(head);
  if (!isTiff && !FILMS.test(head)) return file;
  const bytes = new Uint8Array(await file.arrayBuffer());
  if (isTiff) blankTiff(bytes);
  else for (const part of partsOf(bytes, FILM)) if (part.name !== "mdat") blankFilmNotes(part.bytes);
  return new Blob([bytes], { type: file.type });
}

function partsOf(bytes: Bytes, { start, nameAt, endOf }: Row): { name: string; bytes: Bytes }[] {
  const view = viewOf(bytes);
  const parts = [];
  for (let at = start; at + 8 <= bytes.length; ) {
    const end = endOf(view, at);
    // The last one may be open, or cut off.
    const next = end > at ? end : bytes.length;
    const name = textOf(bytes.subarray(at + nameAt, at + nameAt + 4));
    parts.push({ name, bytes: bytes.subarray(at, next) });
    at = next;
  }
  return parts;
}

function blankFilmNotes(bytes: Bytes): void {
  blankPositions(bytes);
  const view = viewOf(bytes);
  // The other way to tell a place is in numbers, any of which would be one. Readers pass over what is free.
  for (const { index } of longTextOf(bytes).matchAll(/loci\0{4}/g)) {
    const end = index - 4 + view.getUint32(index - 4);
    view.setUint32(index, FREE);
    bytes.fill(0, index + 4, end);
  }
}
/** The name “free”. */
const FREE = 0x66726565;

function blankPositions(bytes: Bytes): void {
  const text = longTextOf(bytes);
  for (const position of POSITIONS)
    for (const { index, 0: all, 1: lead = "" } of text.matchAll(position))
      bytes.fill(SPACE, index + lead.length, index + all.length);
}
const SPACE = 0x20;

const INNER_DIRECTORIES = 0x14a;
const CAMERA_DIRECTORY = 0x8769;
const PLACE_DIRECTORY = 0x8825;
const ENTRY_BYTES = 12;
/** Of one value, by its type. */
const VALUE_BYTES = [0, 1, 1, 2, 4, 8, 1, 1, 2, 4, 8, 4, 8, 4];
/** No picture has as many within it, but a broken one may claim billions. */
const MAX_INNER = 64;
/** A place has no more, and they are numbered from 0. */
const PLACE_ENTRIES = 32;

/** Its directories lie anywhere in the file, and each lists values that do too. What leads out of the file leads nowhere. */
function blankTiff(bytes: Bytes): void {
  blankPositions(bytes);
  const view = viewOf(bytes);
  const isLittle = bytes[0] === 0x49;
  const read16 = (at: number) => (at + 2 <= bytes.length ? view.getUint16(at, isLittle) : 0);
  const read32 = (at: number) => (at + 4 <= bytes.length ? view.getUint32(at, isLittle) : 0);
  const endOf = (directory: number) => directory + 2 + read16(directory) * ENTRY_BYTES;

  const seen = new Set<number>();
  /** More than fit into the file only seem to be there, in directories that lie over each other. */
  let entriesLeft = bytes.length / ENTRY_BYTES;

  let page = read32(4);
  while (page > 0) page = blankIn(page);

  /** Answers with the next one's address, which only those of whole pages surely have. */
  function blankIn(directory: number): number {
    if (directory === 0 || seen.has(directory)) return 0;
    seen.add(directory);
    for (let entry = directory + 2; entry < endOf(directory) && entriesLeft-- > 0; entry += ENTRY_BYTES) {
      const count = read32(entry + 4);
      const value = read32(entry + 8);
      switch (read16(entry)) {
        case CAMERA_DIRECTORY:
          blankIn(value);
          break;
        case INNER_DIRECTORIES:
          for (let inner = 0; inner < Math.min(count, MAX_INNER); inner++)
            blankIn(count === 1 ? value : read32(value + 4 * inner));
          break;
        case PLACE_DIRECTORY:
          // Some programs copy the address into another file, where it leads into the picture.
          if (!isPlace(value)) break;
          blankWhole(value);
          // The entries behind it move up, and with them the next page's address.
          bytes.copyWithin(entry, entry + ENTRY_BYTES, endOf(directory) + 4);
          view.setUint16(directory, read16(directory) - 1, isLittle);
          entry -= ENTRY_BYTES;
      }
    }
    return read32(endOf(directory));
  }

  function isPlace(directory: number): boolean {
    const count = read16(directory);
    return count > 0 && count <= PLACE_ENTRIES && read16(endOf(directory) - ENTRY_BYTES) < PLACE_ENTRIES;
  }

  function blankWhole(directory: number): void {
    for (let entry = directory + 2; entry < endOf(directory); entry += ENTRY_BYTES) {
      const length = read32(entry + 4) * (VALUE_BYTES[read16(entry + 2)] ?? 0);
      const value = read32(entry + 8);
      if (length > 4) bytes.fill(0, value, value + length);
    }
    bytes.fill(0, directory, endOf(directory));
  }
}

async function headOf(file: Blob): Promise<string> {
  return textOf(new Uint8Array(await file.slice(0, HEAD_BYTES).arrayBuffer()));
}

const viewOf = ({ buffer, byteOffset, byteLength }: Bytes) => new DataView(buffer, byteOffset, byteLength);

/** A letter a byte. */
const textOf = (bytes: Bytes) => String.fromCharCode(...bytes);

/** The same for any length, where only the letters of ASCII and “©” are sure. */
const longTextOf = (bytes: Bytes) => new TextDecoder("latin1").decode(bytes);
