// Builds the client into dist/: pages, host and bridge script, and the stand-ins that development runs use.
// `node scripts/build.mjs [--mode=production] [--out=dist]`, or with `--page=NAME` only that page of tests/pages.
import { existsSync, readdirSync, readFileSync, statSync } from "node:fs";
import { mkdir, writeFile } from "node:fs/promises";
import { basename, dirname, join, relative, resolve } from "node:path";
import { pathToFileURL } from "node:url";
import { parseArgs } from "node:util";
import { lightenBridge } from "./lighten-bridge.mjs";
import { ensurePackages, ROOT, runScript } from "./setup.mjs";

/** @param {{ mode?: string, out?: string }} [options] a mode names the .env file whose values are built in */
export async function buildClient({ mode = "development", out = "dist" } = {}) {
  const folder = resolve(ROOT, out);
  await Promise.all([
    buildPages({ mode, out }),
    buildScript("src/main/main.ts", join(folder, "host/main.js"), mode),
    buildScript("src/bridge/bridge.ts", join(folder, "host/bridge.cjs"), mode),
    buildScript("stand-ins/service/main.ts", join(folder, "stand-ins/service.js"), mode),
    // The host imports "electron". Where the real runtime runs it, that name is the runtime's own; in plain
    // Node it resolves to the nearest package of that name, which is the stand-in.
    buildScript("stand-ins/desktop/index.ts", join(folder, "node_modules/electron/index.js"), mode),
  ]);
  const standIn = join(folder, "node_modules/electron");
  await mkdir(standIn, { recursive: true });
  await writeFile(
    join(standIn, "package.json"),
    JSON.stringify({ name: "electron", type: "module", exports: "./index.js" }),
  );
  await writeFile(join(folder, STAMP), mode);
}

/** Everything that runs outside the pages. @param {string} entry @param {string} file @param {string} mode */
export async function buildScript(entry, file, mode) {
  const { build } = await import("vite");
  const format = file.endsWith(".cjs") ? "cjs" : "es";
  await build({
    configFile: false,
    root: ROOT,
    mode,
    logLevel: "warn",
    envPrefix: "VESK_",
    publicDir: false,
    resolve: { alias: { "@": ROOT.slice(0, -1) } },
    plugins: format === "cjs" ? [lightenBridge()] : [],
    // The second is a native module, which can only be loaded from its own package.
    ssr: { noExternal: true, external: ["electron", "koffi"] },
    build: {
      ssr: true,
      target: "node20",
      outDir: dirname(file),
      emptyOutDir: false,
      minify: format === "cjs",
      rolldownOptions: {
        input: entry,
        output: { format, entryFileNames: basename(file), codeSplitting: format === "es" },
      },
    },
  });
}

/**
 * Beside the pages it leaves `page-modules.json`, which tells tests what each of their scripts is made of.
 * @param {{ mode?: string, out?: string, page?: string }} options `page` takes the place of the client's own
 */
export async function buildPages({ mode = "development", out = "dist", page }) {
  const { build } = await import("vite");
  const folder = resolve(ROOT, out);
  const result = await build({
    configFile: join(ROOT, "vite.config.ts"),
    mode,
    logLevel: "warn",
    build: { outDir: join(folder, "pages") },
    resolve: { alias: page ? { "./main.tsx": join(ROOT, "tests/pages", `${page}.tsx`) } : {} },
  });
  if (!("output" in result)) throw new Error("The pages were expected to make one bundle");
  const modules = result.output
    .filter((file) => file.type === "chunk")
    .map(({ fileName, moduleIds }) => [
      `/${fileName}`,
      moduleIds.map((id) => relative(ROOT, id).replaceAll("\\", "/")),
    ]);
  await writeFile(join(folder, "page-modules.json"), JSON.stringify(Object.fromEntries(modules)));
}

/** Holds the mode of the build that lies in its folder. */
const STAMP = ".built";
const SOURCES = [
  "packages",
  "renderer",
  "src",
  "stand-ins",
  "scripts",
  "vite.config.ts",
  "package-lock.json",
  ".env.development",
];

/** Whether dist/ holds a development build that is newer than everything it is made of. */
export function isBuilt() {
  const stamp = join(ROOT, "dist", STAMP);
  if (!existsSync(stamp) || readFileSync(stamp, "utf8") !== "development") return false;
  return SOURCES.every((source) => newestChange(join(ROOT, source)) < statSync(stamp).mtimeMs);
}

/** @param {string} path @returns {number} */
function newestChange(path) {
  const entry = statSync(path);
  if (!entry.isDirectory()) return entry.mtimeMs;
  // A folder's own time tells of files that were removed.
  return Math.max(entry.mtimeMs, ...readdirSync(path).map((name) => newestChange(join(path, name))));
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? "").href) {
  const { values } = parseArgs({
    options: {
      mode: { type: "string" },
      out: { type: "string" },
      page: { type: "string" },
      install: { type: "boolean" },
    },
  });
  await runScript(async () => {
    // Tests must not change the packages that they run on.
    if (values.install) ensurePackages();
    await (values.page ? buildPages(values) : buildClient(values));
  });
}
