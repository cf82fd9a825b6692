// Opens the client on the service stand-in: `npm start`. What follows goes to the client, as in
// `npm start -- --headless --remote-debugging-port=9333 --user-data-dir=DIR`.
// `npm run dev` does the same with pages that reload as the code changes.
import { spawn } from "node:child_process";
import { existsSync, readFileSync } from "node:fs";
import { hasDisplay } from "./browser.mjs";
import { buildClient, isBuilt } from "./build.mjs";
import { openService } from "./open-service.mjs";
import { ensureBrowser, ensurePackages, ROOT, run, runScript } from "./setup.mjs";

/** The exit code with which the client asks to be started again. */
const RELAUNCH = 75;

await runScript(async () => {
  const parameters = process.argv.slice(2).filter((parameter) => parameter !== "--dev");
  const isDevelopment = process.argv.includes("--dev");

  ensurePackages();
  const runtime = findRuntime() ?? fetchRuntime();
  if (!runtime) ensureBrowser();
  if (!isBuilt()) await buildClient();
  if (!runtime && !hasDisplay() && !parameters.includes("--headless")) {
    console.log(
      "There is no display, so the client runs without one. --remote-debugging-port=9333 shows it to a browser.",
    );
  }
  const service = await openService();
  const pages = isDevelopment ? await servePages() : undefined;
  if (pages) console.log(`The client also runs in a browser: ${pages.address}`);

  const launch = options(service.address, pages?.address);
  const startClient = () =>
    runtime
      ? spawn(runtime, [ROOT, ...parameters], launch)
      : spawn(process.execPath, [`${ROOT}dist/host/main.js`, ...parameters], launch);
  let client = startClient();
  process.on("SIGINT", () => {
    // The terminal sends an interrupt to the client as well, which then quits in its own order. Only the runtime on
    // Windows, a program without a terminal, doesn't hear it.
    if (runtime && process.platform === "win32") client.kill();
  });
  process.on("SIGTERM", () => client.kill("SIGTERM"));
  let code = await endOf(client);
  while (code === RELAUNCH) {
    client = startClient();
    code = await endOf(client);
  }
  await Promise.all([service.stop(), pages?.close()]);
  return code;
});

/** The real desktop runtime, where it has been fetched. */
function findRuntime() {
  const folder = `${ROOT}node_modules/electron/`;
  if (!existsSync(`${folder}path.txt`)) return undefined;
  const executable = `${folder}dist/${readFileSync(`${folder}path.txt`, "utf8")}`;
  return existsSync(executable) ? executable : undefined;
}

/** On the systems that the client is for. Elsewhere its stand-in serves. */
function fetchRuntime() {
  if (process.platform !== "darwin" && process.platform !== "win32") return undefined;
  console.log("Fetching the desktop runtime…");
  try {
    run("npx --no install-electron");
  } catch {
    // The installer has said why.
  }
  const runtime = findRuntime();
  if (!runtime) {
    console.log(
      "The runtime is missing, so a stand-in shows the client in this computer’s Chromium browser.",
    );
  }
  return runtime;
}

/** @param {import("node:child_process").ChildProcess} client @returns {Promise<number>} its exit code */
function endOf(client) {
  return new Promise((resolve, reject) => {
    client.on("error", reject).on("exit", (exitCode) => resolve(exitCode ?? 1));
  });
}

async function servePages() {
  // A build in this process has left "production" here, and the pages would lack what only development has.
  process.env.NODE_ENV = "development";
  const { createServer } = await import("vite");
  const server = await createServer({ configFile: `${ROOT}vite.config.ts`, server: { host: "127.0.0.1" } });
  await server.listen();
  const address = server.resolvedUrls?.local[0];
  if (!address) throw new Error("The page server has no address");
  return { address, close: () => server.close() };
}

/**
 * @param {string} serviceAddress @param {string | undefined} pageAddress
 * @returns {import("node:child_process").SpawnOptions}
 */
function options(serviceAddress, pageAddress) {
  return {
    cwd: ROOT,
    stdio: "inherit",
    env: {
      VESK_SERVICE_STAND_IN: serviceAddress,
      VESK_RELAUNCH_CODE: String(RELAUNCH),
      ...process.env,
      // Only a run from the source tree takes its pages from elsewhere. The stand-in is a packaged client otherwise.
      ...(pageAddress && { DUVO_RENDERER_URL: pageAddress, VESK_PACKAGED: "0" }),
    },
  };
}
