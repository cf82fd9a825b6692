/// <reference types="vite/types/importMeta.d.ts" />
import { createHash } from "node:crypto";
import { readInlineFile } from "@/stand-ins/service/inline-file";
import { escapeHtml } from "@/stand-ins/service/outside-page";
import { refuse, ServiceFile } from "@/stand-ins/service/routes";
import shell from "./pages/app.html?raw";

/**
 * Keys are the paths as the pattern writes them, such as "./pages/clock.js", and `appScript` must
 * build the same form. `eager` has the texts ready when the module loads, which the hash for the
 * edition needs.
 */
const scripts = import.meta.glob<string>("./pages/*.js", { query: "?raw", import: "default", eager: true });
const pictures = import.meta.glob<string>("./pictures/*", {
  query: "?inline",
  import: "default",
  eager: true,
});

/** Each is a script in `pages`, and two pictures. `hue` is its colour, on the colour wheel. */
const PAGES = {
  checklist: { hue: 155 },
  clock: { hue: 255 },
  postcard: { hue: 20 },
  late: { hue: 75 },
  stuck: { hue: 320 },
  "ways-out": { hue: 215 },
};

export type PageName = keyof typeof PAGES;

/** Part of the files' addresses, so that clients may keep them for good. */
const EDITION = createHash("sha256").update(JSON.stringify(scripts)).digest("hex").slice(0, 12);

export function appPage({ title, page }: Readonly<{ title: string; page: PageName }>): ServiceFile {
  // The keys are the very words that stand in the shell as placeholders, so renaming one means
  // changing app.html too. The title is escaped because it lands in markup.
  const values = { HUE: PAGES[page].hue, TITLE: escapeHtml(title), EDITION, PAGE: page };
  const html = Object.entries(values).reduce(
    (text, [name, value]) => text.replaceAll(name, `${value}`),
    shell,
  );
  // Clients must check the page again before reuse, so that a new title or edition reaches them
  // although the scripts are kept for a year.
  return new ServiceFile("text/html; charset=utf-8", html, { "cache-control": "no-cache" });
}

export function appScript(name: string | undefined): ServiceFile {
  // `name` includes the extension. Only names among the collected scripts are found; anything
  // else, undefined too, is a 404.
  const script = scripts[`./pages/${name}`] ?? refuse(404, "not_found");
  return new ServiceFile("text/javascript; charset=utf-8", script, {
    "cache-control": "public, max-age=31536000, immutable",
  });
}

export function appPicture(page: PageName, shape: string | undefined): ServiceFile {
  // Page "clock" with shape "square" looks up "./pictures/clock-square.webp".
  return readInlineFile(pictures[`./pictures/${page}-${shape}.webp`] ?? refuse(404, "not_found"));
}
