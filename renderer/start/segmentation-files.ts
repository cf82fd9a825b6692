import { createHash } from "node:crypto";
import { readFileSync } from "node:fs";
import { basename, join } from "node:path";
import type { Plugin } from "vite";

const NAME = "virtual:segmentation-files";
const MODULE = `\0${NAME}`;

const RUNTIME = "@mediapipe/tasks-vision/wasm/vision_wasm_internal";
const MODEL = "@twilio/video-processors/dist/build/selfie_segmentation_landscape.tflite";
const MODEL_LICENCE = "@twilio/video-processors/LICENSE.md";
const PATHS = [`${RUNTIME}.js`, `${RUNTIME}.wasm`, MODEL, MODEL_LICENCE];

const FOLDER = "/assets/segmentation";

/**
 * Ships what finds the person in a camera's picture. The library that uses it looks for its runtime by fixed names in
 * one folder, so in a build the folder's name changes with what lies in it.
 */
export function segmentationFiles({ root }: Readonly<{ root: string }>): Plugin {
  const read = (path: string) => readFileSync(join(root, "node_modules", path));
  return {
    name: "vesk:segmentation-files",
    resolveId: (source) => (source === NAME ? MODULE : undefined),
    load(id) {
      if (id !== MODULE) return undefined;
      if (this.environment.mode !== "build") return exportsOf(FOLDER);
      const files = PATHS.map((path) => ({ name: basename(path), source: read(path) }));
      const hash = createHash("sha256");
      for (const { source } of files) hash.update(source);
      const folder = `${FOLDER}-${hash.digest("hex").slice(0, 8)}`;
      for (const { name, source } of files) {
        this.emitFile({ type: "asset", fileName: `${folder.slice(1)}/${name}`, source });
      }
      return exportsOf(folder);
    },
    configureServer({ middlewares }) {
      middlewares.use(FOLDER, ({ url }, response, next) => {
        const path = PATHS.find((each) => url === `/${basename(each)}`);
        if (!path) return next();
        // The runtime is compiled while it loads, but only from this type.
        if (path.endsWith(".wasm")) response.setHeader("Content-Type", "application/wasm");
        response.end(read(path));
      });
    },
  };
}

function exportsOf(folder: string): string {
  return [
    `export const SEGMENTATION_RUNTIME = "${folder}";`,
    `export const SEGMENTATION_MODEL = "${folder}/${basename(MODEL)}";`,
  ].join("\n");
}
