// `npm run art -- garden` paints what the garden room stands in: renderer/rooms/garden/files.
import { mkdirSync } from "node:fs";
import sharp from "sharp";
import { ROOT } from "../setup.mjs";
import { paintBillows } from "./garden/billows.mjs";
import { paintFlats } from "./garden/flats.mjs";
import { paintMeadow } from "./garden/meadow.mjs";
import { paintMountains } from "./garden/mountains.mjs";

/**
 * ROOT has to end in a slash, since none is added here.
 */
const folder = `${ROOT}renderer/rooms/garden/files`;
// With recursive set, a folder that already exists is no error, so the paintings can be made
// again.
mkdirSync(folder, { recursive: true });

// Each key becomes a file name: billows ends up as billows.webp.
for (const [name, paint] of Object.entries({
  billows: paintBillows,
  mountains: paintMountains,
  flats: paintFlats,
  meadow: paintMeadow,
})) {
  // PNG loses nothing, so only the WebP step costs quality. One painting is finished before the
  // next begins, and a failure leaves the earlier files written.
  await sharp(paint().toBuffer("image/png"))
    .webp({ quality: 88, alphaQuality: 95, effort: 6 })
    .toFile(`${folder}/${name}.webp`);
}
