// A tool server to try the client with: `npm run tool-server -- --token-lifetime=30`, in seconds.
import { parseArgs } from "node:util";
import { ensurePackages, ROOT, runScript } from "./setup.mjs";

await runScript(async () => {
  const { values } = parseArgs({ options: { "token-lifetime": { type: "string", default: "3600" } } });
  ensurePackages();
  const { runnerImport } = await import("vite");
  const { module } =
    await /** @type {Promise<{ module: typeof import("@/stand-ins/tool-servers/tool-servers") }>} */ (
      runnerImport(`${ROOT}stand-ins/tool-servers/tool-servers.ts`)
    );
  const servers = await module.startToolServers({
    openPort: 7820,
    guardedPort: 7821,
    tokenLifetimeS: Number(values["token-lifetime"]),
  });
  console.log(`The tool server answers anyone on ${servers.open}`);
  console.log(`and whoever has signed in on ${servers.guarded}`);
});
