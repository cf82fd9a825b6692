// `npm run art -- [NAME …]` draws the client's own pictures and models, which are committed: all of them without a name. A
// drawn room's are made by scripts/art/NAME-room.mjs.
import { readdirSync } from "node:fs";
import { ensureBrowser, ensurePackages, ROOT, runScript, SetupError } from "./setup.mjs";

/** @type {Record<string, string>} */
const DRAWINGS = {
  brands: "./brand-art.mjs",
  cards: "./card-art.mjs",
  intro: "./intro-art.mjs",
  orb: "./orb-art.mjs",
  system: "./system-art.mjs",
};

await runScript(async () => {
  ensurePackages();
  ensureBrowser();
  const rooms = readdirSync(`${ROOT}scripts/art`).flatMap((file) => /^(.+)-room\.mjs$/.exec(file)?.[1] ?? []);
  const names = [...Object.keys(DRAWINGS), ...rooms];
  const chosen = process.argv.length > 2 ? process.argv.slice(2) : names;
  const unknown = chosen.find((name) => !names.includes(name));
  if (unknown) throw new SetupError(`There is no art “${unknown}”. There is: ${names.join(", ")}.`);
  for (const name of chosen) await import(DRAWINGS[name] ?? `./art/${name}-room.mjs`);
});
