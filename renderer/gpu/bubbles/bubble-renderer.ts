/*
 * Builds the pipelines, film texture and sampler once per device, so that a burst only has to add
 * its own buffers and canvas. Both pipelines are awaited before anything is returned, which keeps
 * their compilation out of the first burst's frames.
 */
import type { TgpuRoot } from "typegpu";
import { bubbleFragment, bubbleVertex } from "./bubble-scene";
import { buildFilmTable } from "./film-table";
import { simulate } from "./simulate";

export type BubbleRenderer = Awaited<ReturnType<typeof prepareRenderer>>;

/** Makes what all bursts of a device share. */
export async function prepareRenderer(root: TgpuRoot) {
  const format = navigator.gpu.getPreferredCanvasFormat();
  // Fits colours already multiplied by their alpha, as `bubbleFragment` returns them.
  const over = { srcFactor: "one", dstFactor: "one-minus-src-alpha" } as const;
  const simulation = root.createComputePipeline({ compute: simulate });
  const scene = root.createRenderPipeline({
    vertex: bubbleVertex,
    fragment: bubbleFragment,
    targets: { format, blend: { color: over, alpha: over } },
  });
  await Promise.all([simulation.initAsync(), scene.initAsync()]);

  const table = buildFilmTable();
  // Four bytes make a texel, so a table of 1024 bytes would become one row of 256.
  const film = root.createTexture({ size: [table.length / 4, 1], format: "rgba8unorm" }).$usage("sampled");
  film.write(table);
  return {
    root,
    format,
    simulation,
    scene,
    filmView: film.createView(),
    filmSampler: root.createSampler({ magFilter: "linear", minFilter: "linear" }),
  };
}
