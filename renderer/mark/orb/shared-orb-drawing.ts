import { createLogger } from "@/packages/log/logger";
import type { OrbDrawing } from "./orb-drawing";
import type { OrbMaterialFrame } from "./orb-material-frame";

const log = /* @__PURE__ */ createLogger("orb");

/** What all orbs of a page are drawn with. It loads when the first one moves. */
export type SharedOrbDrawing = Readonly<{
  /** False once something has failed. The page's orbs then stay still for good. */
  canDraw(): boolean;
  /** Answers whether it has drawn. It can't before it has loaded, nor after its device is lost until there is another. */
  draw(context: CanvasRenderingContext2D, frame: OrbMaterialFrame): boolean;
}>;

let shared: SharedOrbDrawing | undefined;

export function sharedOrbDrawing(): SharedOrbDrawing {
  shared ??= createSharedOrbDrawing();
  return shared;
}

/** For a screen on which an orb is about to move. */
export function preloadOrbDrawing(): void {
  sharedOrbDrawing();
}

function createSharedOrbDrawing(): SharedOrbDrawing {
  let canDraw = true;
  let drawing: OrbDrawing | undefined;
  let atlas: HTMLImageElement | undefined;
  let isOpening = false;
  void open();

  return {
    canDraw: () => canDraw,
    draw(context, frame) {
      if (!drawing) {
        if (canDraw) void open();
        return false;
      }
      drawing.draw(context, frame);
      return true;
    },
  };

  async function open(): Promise<void> {
    if (isOpening) return;
    isOpening = true;
    try {
      canDraw = await prepare();
    } catch (error) {
      canDraw = false;
      log.warning("The orb shader could not start; orbs stay still.", { error });
    } finally {
      isOpening = false;
    }
  }

  async function prepare(): Promise<boolean> {
    const [{ gpuRoot }, { lightFields, prepareOrbDrawing }] = await Promise.all([
      import("@/renderer/gpu/gpu-root"),
      import("./orb-drawing"),
    ]);
    const root = await gpuRoot();
    atlas ??= root && (await loadAtlas(lightFields));
    if (!root || !atlas) return false;
    const prepared = await prepareOrbDrawing(root, atlas);
    drawing = prepared;
    void root.device.lost.then(() => {
      if (drawing === prepared) drawing = undefined;
    });
    return true;
  }
}

async function loadAtlas(address: string): Promise<HTMLImageElement | undefined> {
  const picture = new Image();
  picture.src = address;
  try {
    await picture.decode();
    return picture;
  } catch (error) {
    log.warning("The orb atlas did not load; orbs stay still.", { error });
    return undefined;
  }
}
