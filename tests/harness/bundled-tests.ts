import { readFileSync } from "node:fs";
import { relative, resolve } from "node:path";
import { build, normalizePath, type Plugin, type PluginOption, type Rolldown } from "vite";
import type { Vitest } from "vitest/node";

type Needs = Readonly<{
  root: string;
  /** What turns the pages' sources into modules. Each build wants plugins of its own. */
  modulePlugins(): PluginOption[];
}>;

/** By their address. */
type Scripts = ReadonlyMap<string, Rolldown.OutputChunk | Rolldown.OutputAsset>;

/** These the test runner's server makes itself. The bundle gets them from there. */
const SERVED = ["vitest", "vitest/browser", "virtual:segmentation-files"];
const SERVED_AS = "served:";

/** A module can be replaced only where it is loaded by itself. */
const isBundled = (file: string) =>
  file.endsWith(".test.tsx") && !readFileSync(file, "utf8").includes("vi.mock(");

/**
 * Gives component tests their modules in a few large scripts, built once for the whole run. Loaded one by one, as the
 * test runner does it, the hundreds of modules of each test file take longer than its tests.
 */
export function bundledTests({ root, modulePlugins }: Needs): Plugin {
  let vitest: Vitest;
  let building: Promise<Scripts> | undefined;
  const nameOf = (file: string) => normalizePath(relative(root, file));

  return {
    name: "vesk:bundled-tests",
    enforce: "pre",
    config: () => ({
      // Only tests that replace modules get libraries from the server. Beside those that pages import, this is theirs.
      optimizeDeps: { noDiscovery: true, include: ["axe-core"] },
      server: { preTransformRequests: false },
    }),
    configureVitest(context) {
      vitest = context.vitest;
    },
    resolveId(id) {
      if (id.startsWith(SERVED_AS)) return id;
      return id.startsWith("/") && id.endsWith(".test.tsx.js") ? { id, external: true } : undefined;
    },
    load(id) {
      if (id.startsWith(SERVED_AS)) return `export * from "${id.slice(SERVED_AS.length)}";`;
      return isBundled(id) ? `import "/${nameOf(id)}.js";` : undefined;
    },
    configureServer({ middlewares, environments }) {
      /** The runner looks there for where a failure's line stands in the sources. */
      const tellSources = async (scripts: Scripts) => {
        for (const [url, script] of scripts) {
          if (script.type === "asset") continue;
          const module = await environments.client.moduleGraph.ensureEntryFromUrl(url);
          module.transformResult = { code: script.code, map: script.map };
        }
        return scripts;
      };
      let served: Promise<Scripts> | undefined;
      middlewares.use(async ({ url = "" }, response, next) => {
        if (url.endsWith(".test.tsx.js")) {
          const files = () => vitest.state.getPaths().filter(isBundled).map(nameOf);
          building ??= buildTests(root, files(), modulePlugins()).catch((error: unknown) => {
            vitest.logger.error(String(error));
            return new Map();
          });
          served ??= building.then(tellSources);
        }
        const script = (await served)?.get(url);
        if (!script) return next();
        response.setHeader("Content-Type", "text/javascript; charset=utf-8");
        response.setHeader("Cache-Control", "max-age=31536000, immutable");
        response.end(script.type === "chunk" ? script.code : script.source);
      });
    },
  };
}

async function buildTests(root: string, files: readonly string[], plugins: PluginOption[]): Promise<Scripts> {
  const result = await build({
    configFile: false,
    root,
    mode: "test",
    logLevel: "error",
    envPrefix: "VESK_",
    publicDir: false,
    resolve: { alias: { "@": root.slice(0, -1) } },
    plugins: [...plugins, stylesInScripts()],
    build: {
      write: false,
      minify: false,
      sourcemap: true,
      target: "chrome140",
      modulePreload: false,
      cssCodeSplit: false,
      reportCompressedSize: false,
      rolldownOptions: {
        input: Object.fromEntries(files.map((file) => [file, resolve(root, file)])),
        external: SERVED,
        output: {
          paths: Object.fromEntries(SERVED.map((id) => [id, `/@id/${SERVED_AS}${id}`])),
          entryFileNames: "[name].js",
          chunkFileNames: "bundled/[name]-[hash].js",
          // The server has all other files at the place of their sources.
          assetFileNames: ({ originalFileNames: [source] }) => source ?? "bundled/[name]-[hash][extname]",
          sourcemapPathTransform: (source, map) => resolve(map, "..", source),
          // A module runs when it is first imported, whatever shares its script.
          strictExecutionOrder: true,
          codeSplitting: { groups: SCRIPTS },
        },
      },
    },
  });
  if (!("output" in result)) throw new Error("The tests were expected to make one bundle");
  const scripts = result.output.filter(({ fileName }) => fileName.endsWith(".js"));
  return new Map(scripts.map((file) => [`/${file.fileName}`, file]));
}

const LIBRARY = /[\\/]node_modules[\\/]((?:@[^\\/]+[\\/])?[^\\/]+)/;
const AREA = /[\\/]((?:renderer|packages|stand-ins)[\\/](?!locales)[^\\/]+)[\\/](?!.*\.test\.tsx$)/;

/** A script for each library and for each area of the sources, so that a test loads little that it doesn't need. */
const SCRIPTS = [LIBRARY, AREA].map((name, index) => ({
  debugName: index ? "areas" : "libraries",
  test: name,
  name: (id: string) => name.exec(id)?.[1]?.replaceAll(/[\\/]/g, "-"),
}));

/** A style sheet comes with the module that imports it, as it does from the development server. */
function stylesInScripts(): PluginOption {
  const sheets = new Map<string, string>();
  return [
    {
      name: "vesk:style-sheets",
      transform: { filter: { id: /\.css$/ }, handler: (code, id) => void sheets.set(id, code) },
    },
    {
      name: "vesk:styles-in-scripts",
      enforce: "post",
      transform: {
        filter: { id: /\.css$/ },
        handler: (code, id) => ({
          // A class can have any name, also that of the document.
          code: `${code}
            globalThis.document.head.append(Object.assign(globalThis.document.createElement("style"), {
              textContent: ${JSON.stringify(sheets.get(id))},
            }));`,
          map: null,
          moduleSideEffects: true,
        }),
      },
    },
  ];
}
