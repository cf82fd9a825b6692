import { readdirSync, readFileSync } from "node:fs";
import { join } from "node:path";
import type { Plugin } from "vite";

const SOURCE_FOLDERS = ["renderer", "packages"];
/** The path in `import … from "…"` and `import("…")`, unless only types come from it. */
const IMPORT = /^import (?!type )[^";]*"([^"]+)"|\bimport\("([^"]+)"\)/gm;

/**
 * Tells the dev server every library that pages import, for development runs and component tests. The server looks
 * for them by itself only when it has no cache, and when it meets a new one later it reloads the page in the middle
 * of whatever runs. This list is part of its cache's key, so a new import renews the cache before anything runs.
 */
export function importedLibraries({ root }: Readonly<{ root: string }>): Plugin {
  return {
    name: "vesk:imported-libraries",
    apply: "serve",
    config() {
      const libraries = Object.keys(
        JSON.parse(readFileSync(join(root, "package.json"), "utf8")).dependencies,
      );
      const paths = new Set(SOURCE_FOLDERS.flatMap((folder) => importsIn(join(root, folder))));
      const include = [...paths]
        .filter((path) => libraries.some((name) => path === name || path.startsWith(`${name}/`)))
        // Data and addresses of files are served as they are.
        .filter((path) => !/\.(?:json|css)$|\?/.test(path));
      return { optimizeDeps: { include: include.sort() } };
    },
  };
}

function importsIn(folder: string): string[] {
  return readdirSync(folder, { recursive: true, encoding: "utf8" })
    .filter((file) => /\.tsx?$/.test(file))
    .flatMap((file) => [...readFileSync(join(folder, file), "utf8").matchAll(IMPORT)])
    .flatMap(([, staticPath, dynamicPath]) => staticPath ?? dynamicPath ?? []);
}
