/// <reference types="vite/types/importMeta.d.ts" />
import { createHash } from "node:crypto";
import { readInlineFile } from "@/stand-ins/service/inline-file";
import { escapeHtml } from "@/stand-ins/service/outside-page";
import { refuse, ServiceFile } from "@/stand-ins/service/routes";

const sources = import.meta.glob<string>("./pages/*", { query: "?raw", import: "default", eager: true });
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
const EDITION = createHash("sha256").update(JSON.stringify(sources)).digest("hex").slice(0, 12);

export function appPage({ title, page }: Readonly<{ title: string; page: PageName }>): ServiceFile {
  const files = `../files/${EDITION}`;
  return new ServiceFile(
    "text/html; charset=utf-8",
    `<!doctype html>
<html lang="en" style="--hue: ${PAGES[page].hue}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${escapeHtml(title)}</title>
<link rel="stylesheet" href="${files}/app.css">
<body class="${page}">
<script type="module" src="${files}/${page}.js"></script>
</html>`,
    { "cache-control": "no-cache" },
  );
}

export function appFile(name: string | undefined): ServiceFile {
  const type = name?.endsWith(".css") ? "text/css" : "text/javascript";
  return new ServiceFile(`${type}; charset=utf-8`, sources[`./pages/${name}`] ?? refuse(404, "not_found"), {
    "cache-control": "public, max-age=31536000, immutable",
  });
}

export function appPicture(page: PageName, shape: string | undefined): ServiceFile {
  return readInlineFile(pictures[`./pictures/${page}-${shape}.webp`] ?? refuse(404, "not_found"));
}
