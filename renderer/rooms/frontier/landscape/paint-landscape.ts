import type { PixelRaster } from "@/renderer/rooms/frontier/sprites/pixel-raster";
import { BUTTE_LAYERS } from "./butte-layers";
import { paintButteLayer } from "./butte-picture";
import { paintCloudMap } from "./cloud-map";
import { paintGround } from "./ground-picture";

export type LandscapePictures = Readonly<{
  clouds: PixelRaster;
  /** One for each layer. */
  buttes: readonly PixelRaster[];
  ground: PixelRaster;
}>;

/** Paints the large pictures one at a time, so that the page stays alive meanwhile. */
export async function paintLandscape(signal: AbortSignal): Promise<LandscapePictures> {
  const paint = async (picture: () => PixelRaster) => {
    await new Promise((resolve) => setTimeout(resolve));
    signal.throwIfAborted();
    return picture();
  };
  const clouds = await paint(paintCloudMap);
  const buttes: PixelRaster[] = [];
  for (const layer of BUTTE_LAYERS) buttes.push(await paint(() => paintButteLayer(layer)));
  return { clouds, buttes, ground: await paint(paintGround) };
}
