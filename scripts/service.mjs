// The service stand-in alone: `npm run service -- --port=7810`.
import { parseArgs } from "node:util";
import { buildClient } from "./build.mjs";
import { openService } from "./open-service.mjs";
import { ensurePackages, runScript } from "./setup.mjs";

await runScript(async () => {
  const { values } = parseArgs({ options: { port: { type: "string" } } });
  ensurePackages();
  await buildClient();
  // An absent or empty --port goes on as undefined, because Number would make NaN of the one and 0
  // of the other.
  const service = await openService(values.port ? Number(values.port) : undefined);
  console.log(`The service stand-in answers on ${service.address}`);
});
