import tgpu, { common, d, std, type TgpuRoot } from "typegpu";
import { esferaMaterial } from "./esfera-material";
import { OrbFrame, orbLayout } from "./orb-layout";
import type { OrbMaterialFrame } from "./orb-material-frame";
import { sunsetMaterial } from "./sunset-material";

/** The address of the atlas. */
export { default as lightFields } from "./pictures/light-fields.webp";

export type OrbDrawing = Readonly<{
  /** Draws into the whole canvas, on a device that is still there. */
  draw(context: CanvasRenderingContext2D, frame: OrbMaterialFrame): void;
}>;

/** Smaller orbs are drawn at this size and scaled down, which keeps their folds of light smooth. */
const SMALLEST_SIDE = 192;

/** Makes what all orbs of a page are drawn with. Fails where the shader or the atlas does. */
export async function prepareOrbDrawing(root: TgpuRoot, atlas: HTMLImageElement): Promise<OrbDrawing> {
  const pipeline = root.createRenderPipeline({ vertex: common.fullScreenTriangle, fragment: orbFragment });
  await pipeline.initAsync();
  const texture = root
    .createTexture({ size: [atlas.naturalWidth, atlas.naturalHeight], format: "rgba8unorm" })
    .$usage("sampled", "render");
  texture.write(atlas);
  const uniform = root.createBuffer(OrbFrame).$usage("uniform");
  const group = root.createBindGroup(orbLayout, {
    frame: uniform,
    atlas: texture,
    atlasSampler: root.createSampler({ minFilter: "linear", magFilter: "linear" }),
  });
  const canvas = new OffscreenCanvas(SMALLEST_SIDE, SMALLEST_SIDE);
  const context = root.configureContext({ canvas, alphaMode: "premultiplied" });

  return {
    draw(target, frame) {
      const { width, height } = target.canvas;
      const side = Math.max(width, height, SMALLEST_SIDE);
      if (canvas.width < side) canvas.width = canvas.height = side;
      uniform.write({ ...frame, side });
      pipeline
        .with(group)
        .withColorAttachment({ view: context, clearValue: [0, 0, 0, 0] })
        .draw(3);

      const picture = canvas.transferToImageBitmap();
      target.clearRect(0, 0, width, height);
      target.imageSmoothingEnabled = true;
      target.imageSmoothingQuality = "high";
      target.drawImage(picture, 0, 0, side, side, 0, 0, width, height);
      picture.close();
    },
  };
}

const orbFragment = tgpu.fragmentFn({ in: { position: d.builtin.position }, out: d.vec4f })(
  ({ position }) => {
    "use gpu";
    const frame = orbLayout.$.frame;
    const place = position.xy.div(frame.side);
    const uv = std.saturate(place);
    const distance = std.length(uv.mul(2).sub(1));
    const alpha = 1 - std.smoothstep(1 - std.fwidth(distance), 1, distance);
    // Canvases grow and stay large, and a smaller orb has only their first corner.
    if (alpha <= 0 || place.x > 1 || place.y > 1) return d.vec4f();
    const rest = std.saturate(frame.resting);
    let color = d.vec3f();
    if (frame.sunset > 0.5) color = sunsetMaterial(uv, rest);
    else color = esferaMaterial(uv, rest);
    return d.vec4f(color.mul(alpha), alpha);
  },
);
