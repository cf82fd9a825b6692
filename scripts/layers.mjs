// What may import what: part of `npm run check`. A new folder is one line in its place below.
import { readdirSync, readFileSync } from "node:fs";
import { join, posix } from "node:path";
import { pathToFileURL } from "node:url";
import { ROOT } from "./setup.mjs";

/** Each folder may import itself and those above it in its list. */
const HOUSES = /** @type {[string, ...string[]][]} */ ([
  ["packages", "src/bridge"],
  ["packages", "src/main"],
  ["packages", "scripts/browser.mjs", "stand-ins"],
  [
    "packages",
    // Plain records, for tests and the gallery.
    "stand-ins/service/cards/specimens",
    "renderer/locales",
    "renderer/platform",
    "renderer/chat",
    "renderer/gpu",
    "renderer/design/foundation",
    "renderer/design/composites",
    "renderer/brands",
    "renderer/mark",
    "renderer/glass",
    // Its cards stand among glass tiles.
    "renderer/foil",
    "renderer/threads",
    "renderer/rooms/engine",
    "renderer/rooms",
    "renderer/calls",
    "renderer/connectors",
    "renderer/device",
    "renderer/messages-inbox",
    "renderer/apps/records",
    "renderer/transcript",
    "renderer/composer",
    "renderer/ideas",
    "renderer/access",
    "renderer/cards",
    "renderer/apps",
    "renderer/vault",
    "renderer/security",
    "renderer/account",
    "renderer/pages/session",
    "renderer/pages/routes",
    "renderer/pages/onboarding/frame",
    "renderer/pages/vault",
    "renderer/pages/sign-in",
    "renderer/pages/window-context",
    "renderer/pages/capture",
    "renderer/pages/people",
    "renderer/pages/links",
    "renderer/pages/chat-list",
    "renderer/pages/apps",
    "renderer/pages/ideas",
    "renderer/pages/new-chat",
    "renderer/pages/workspaces",
    "renderer/pages/own-profile",
    "renderer/pages/connectors",
    "renderer/pages/onboarding",
    "renderer/pages/coding-agents",
    "renderer/pages/settings",
    "renderer/pages/chat-details",
    "renderer/pages/conversation",
    "renderer/pages/messages-inbox",
    "renderer/pages/shell",
    "renderer/pages/component-gallery",
    "renderer/start",
  ],
]);

/** Every import against the order, and every folder that has no place in it, as a sentence. */
export function findMisplacedImports(
  /** @type {string[]} */ files,
  /** @type {(file: string) => string} */ read,
) {
  return files.flatMap((file) => {
    const house = HOUSES.find((layers) => layers.slice(1).some((layer) => isIn(file, layer))) ?? ["packages"];
    const place = house.findIndex((layer) => isIn(file, layer));
    if (place < 0) return [`${file} has no place in scripts/layers.mjs.`];
    const allowed = house.slice(0, place + 1);
    return importsOf(file, read(file))
      .filter((path) => !allowed.some((layer) => isIn(path, layer)))
      .map((path) => `${file} must not import ${path}: ${house[place]} stands below it.`);
  });
}

/** @param {string} path @param {string} layer */
function isIn(path, layer) {
  return path === layer || path.startsWith(`${layer}/`);
}

/** The paths of the repository that a module names, also to load them on demand. @param {string} file @param {string} text */
function importsOf(file, text) {
  const names = [...text.matchAll(/(?:\bfrom|\bimport|\bimport\(|\bmock\()\s*"(@\/|\.\.?\/)([^"]+)"/g)];
  return names.map(([, root = "", path = ""]) =>
    root === "@/" ? path : posix.join(posix.dirname(file), root, path),
  );
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? "").href) {
  const files = ["packages", "src", "stand-ins", "renderer"]
    .flatMap((folder) =>
      readdirSync(join(ROOT, folder), { recursive: true }).map((path) => `${folder}/${path}`),
    )
    .map((path) => path.replaceAll("\\", "/"))
    .filter((path) => /\.tsx?$/.test(path));
  const faults = findMisplacedImports(files, (file) => readFileSync(join(ROOT, file), "utf8"));
  for (const fault of faults) console.error(fault);
  process.exitCode = faults.length ? 1 : 0;
}
