import { box, contentOf, integers } from "./boxes";

type Size = Readonly<{ width: number; height: number }>;

/** A HEIF file may hold a picture in another coding than phones use, also a JPEG. Nothing here can make theirs. */
export function toHeif(jpeg: Buffer, { width, height }: Size): Buffer {
  const type = box("ftyp", "mif1", integers("I", 0), "mif1", "jpeg");
  const describe = (pictureStart: number) =>
    box(
      "meta",
      integers("I", 0),
      box("hdlr", integers("II", 0, 0), "pict", integers("IIIB", 0, 0, 0, 0)),
      box("pitm", integers("IH", 0, 1)),
      // One picture, in one piece.
      box("iloc", integers("IHHHHHII", 0, 0x4400, 1, 1, 0, 1, pictureStart, jpeg.length)),
      box("iinf", integers("IH", 0, 1), box("infe", integers("IHH", 0x0200_0000, 1, 0), "jpeg", "\0")),
      box(
        "iprp",
        box("ipco", box("ispe", integers("III", 0, width, height))),
        box("ipma", integers("IIHBB", 0, 1, 1, 1, 1)),
      ),
    );
  const headLength = type.length + describe(0).length;
  return Buffer.concat([type, describe(headLength + 8), box("mdat", jpeg)]);
}

/** The JPEG picture in such a file, and nothing from any other. */
export function jpegIn(heif: Buffer): Buffer | undefined {
  const isHeif = contentOf(heif, "ftyp")?.toString("latin1", 0, 4) === "mif1";
  const picture = isHeif ? contentOf(heif, "mdat") : undefined;
  return picture?.readUInt16BE(0) === 0xffd8 ? picture : undefined;
}
