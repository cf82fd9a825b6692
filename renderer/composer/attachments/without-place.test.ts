import { expect, test } from "vitest";
import { isDrawnPicture, movingPicture, withoutPlace } from "./without-place";

// Files are written here as texts, a letter a byte.
const blobOf = (text: string) => new Blob([Uint8Array.from(text, (letter) => letter.charCodeAt(0))]);
const textOf = async (blob: Blob | undefined) =>
  blob && String.fromCharCode(...new Uint8Array(await blob.arrayBuffer()));
const big = (value: number, bytes = 4) =>
  String.fromCharCode(...Array.from({ length: bytes }, (_, at) => (value >>> (8 * (bytes - 1 - at))) & 255));
const little = (value: number, bytes = 4) => [...big(value, bytes)].reverse().join("");

const PLACE = "+52.5201-013.4050+034.000/";
const GONE = " ".repeat(PLACE.length);
const NOTE = `<rdf:Description exif:GPSLatitude="52,31.2N" tiff:Make="K"><exif:GPSLongitude>13,24.9E</exif:GPSLongitude>`;
const BLANK_NOTE = NOTE.replace("52,31.2N", " ".repeat(8)).replace("13,24.9E", " ".repeat(8));

const box = (name: string, ...content: string[]) =>
  big(8 + content.join("").length) + name + content.join("");
const film = (...notes: string[]) =>
  box("ftyp", "qt  ") + box("mdat", `data\0\0\0\x01\0\0\0\0${PLACE}`) + box("moov", box("trak"), ...notes);
const asUserData = (place: string) => box("udta", box("\xA9xyz", big(place.length, 2), "\x15\xC7", place));
const asValue = (place: string) =>
  box("meta", box("ilst", box("\0\0\0\x02", box("data", "\0\0\0\x01\0\0\0\0", place))));
const inNumbers = box("loci", "\0\0\0\0\x15\xC7Berlin\0\0\0\x0D\x67\xAE\0\x34\x85\x25\0\x22\0\0earth\0\0");

test.each([
  ["a phone", film(asUserData(PLACE)), film(asUserData(GONE))],
  ["another phone", film(asValue(PLACE)), film(asValue(GONE))],
  ["a 3GP film", film(inNumbers), film(box("free", "\0".repeat(inNumbers.length - 8)))],
  ["an editor", film() + box("uuid", NOTE), film() + box("uuid", BLANK_NOTE)],
  ["a film that is cut off", film(asUserData(PLACE)).slice(0, -1), film(asUserData(GONE)).slice(0, -1)],
  ["a text", `The free town of ${PLACE} ${NOTE}`, `The free town of ${PLACE} ${NOTE}`],
])("the place that %s wrote is gone, and every other byte is where it was", async (_, given, expected) => {
  expect(await textOf(await withoutPlace(blobOf(given)))).toBe(expected);
});

test.each([
  ["II*\0", little],
  ["MM\0*", big],
])("a TIFF that begins with %j loses its place, and nothing else", async (start, write) => {
  const entry = (tag: number, type: number, count: number, value: number) =>
    write(tag, 2) + write(type, 2) + write(count) + write(value);
  const directory = (next: number, ...entries: string[]) =>
    write(entries.length, 2) + entries.join("") + write(next);
  const [valueAt, noteAt, placeAt, secondAt] = [100, 200, 400, 500];
  const file = (first: string, place: string, value: string, note: string) =>
    [start, write(8), first.padEnd(valueAt - 8, "\0"), `${value}next`.padEnd(noteAt - valueAt, "\0")].join(
      "",
    ) +
    note.padEnd(placeAt - noteAt, "\0") +
    place.padEnd(secondAt - placeAt, "\0") +
    directory(0, entry(0x100, 3, 1, 7));

  const notes = entry(0x2bc, 1, NOTE.length, noteAt);
  const later = entry(0xc612, 3, 1, 5);
  const first = directory(secondAt, notes, entry(0x8825, 4, 1, placeAt), later);
  const given = file(first, directory(0, entry(2, 5, 3, valueAt)), "three pairs of numbers..", NOTE);
  // What the shorter directory doesn't need stays behind it.
  const left = directory(secondAt, notes, later) + first.slice(-12);
  expect(await textOf(await withoutPlace(blobOf(given)))).toBe(file(left, "", "\0".repeat(24), BLANK_NOTE));
});

test.each([0, 26])(
  "a TIFF whose place is said to be at %i, where none is, stays the same",
  async (address) => {
    const place = little(0x8825, 2) + little(4, 2) + little(1) + little(address);
    const given = `II*\0${little(8)}${little(1, 2)}${place}${little(0)}${"pixels".repeat(99)}`;
    expect(await textOf(await withoutPlace(blobOf(given)))).toBe(given);
  },
);

const chunk = (name: string, content: string) => `${big(content.length)}${name}${content}crc.`;
const png = (...chunks: string[]) => `\x89PNG\r\n\x1A\n${chunks.join("")}`;
const part = (name: string, content: string) =>
  name + little(content.length) + content + (content.length % 2 ? "\0" : "");
const webp = (...parts: string[]) => `RIFF${little(4 + parts.join("").length)}WEBP${parts.join("")}`;
const profile = "p".repeat(9001);
const webpHead = (flags: number) => part("VP8X", `${String.fromCharCode(flags)}\0\0\0\0\0\0\0\0\0`);

test.each([
  [
    "image/png",
    png(
      chunk("iCCP", profile),
      chunk("acTL", "2"),
      chunk("eXIf", "52"),
      chunk("iTXt", NOTE),
      chunk("IDAT", ""),
    ),
    png(chunk("iCCP", profile), chunk("acTL", "2"), chunk("IDAT", "")),
  ],
  [
    "image/webp",
    webp(
      webpHead(0b101110),
      part("ICCP", profile),
      part("ANIM", "0"),
      part("EXIF", "52"),
      part("XMP ", NOTE),
    ),
    webp(webpHead(0b100010), part("ICCP", profile), part("ANIM", "0")),
  ],
  ["image/gif", `GIF89a${NOTE}`, `GIF89a${BLANK_NOTE}`],
])("a moving %s goes on moving, and doesn't say where it was made", async (type, given, expected) => {
  const moving = await movingPicture(blobOf(given));
  expect([moving?.type, await textOf(moving)]).toEqual([type, expected]);
  expect(await isDrawnPicture(blobOf(given))).toBe(true);
});

test("a still picture is known by its content, and isn't taken for a moving one", async () => {
  const still = [
    png(chunk("IDAT", "acTL")),
    webp(part("VP8 ", "ANIM")),
    "\xFF\xD8\xFF\xE1",
    "\0\0\0\x1Cftypavif",
  ];
  for (const picture of still.map(blobOf))
    expect([await isDrawnPicture(picture), await movingPicture(picture)]).toEqual([true, undefined]);
});
