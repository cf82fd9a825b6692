import type { TgpuRoot } from "typegpu";
import { isLost } from "@/renderer/gpu/gpu-root";
import type { FoilFrameInput, Tilt } from "./foil-frame";
import { foilPass } from "./foil-pass";

export type FoilDrawing = Readonly<{
  /**
   * Draws over the canvas from its first corner. Answers whether it has: it can't once the device is lost. The
   * band of light crosses the card only when `sheen` is from 0 to 1.
   */
  draw(context: CanvasRenderingContext2D, tilt: Tilt, sheen?: number): boolean;
  release(): void;
}>;

/** Opens what draws one card. The mask of a QR code has the size of the frame's resolution. */
export async function openFoilDrawing(
  root: TgpuRoot,
  frame: FoilFrameInput,
  qrMask?: HTMLCanvasElement,
): Promise<FoilDrawing> {
  const pass = await foilPass(root, frame, qrMask);
  const canvas = new OffscreenCanvas(frame.resolution[0], frame.resolution[1]);
  const context = root.configureContext({ canvas, alphaMode: "premultiplied" });

  return {
    draw(target, tilt, sheen = -1) {
      if (isLost(root)) return false;
      pass.render(context, tilt, sheen);
      const picture = canvas.transferToImageBitmap();
      target.drawImage(picture, 0, 0);
      picture.close();
      return true;
    },
    release() {
      pass.release();
      context.unconfigure();
    },
  };
}
