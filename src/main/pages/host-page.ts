import { direction, locale } from "@/src/main/localization/copy";

type Page = Readonly<{ title: string; style: string; head?: string; body: string }>;

const COLORS = `
:root { color-scheme: light dark; --ink: #22201d; --quiet: #6d6861; --paper: #faf8f5; }
@media (prefers-color-scheme: dark) { :root { --ink: #f3f0eb; --quiet: #a49e95; --paper: #1b1a18; } }`;

/** A page that the host writes itself, in the client's colours. It carries all that it shows. */
export function hostPage({ title, style, head = "", body }: Page): string {
  return `<!doctype html>
<html lang="${locale}" dir="${direction}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${escaped(title)}</title>
${head}
<style>${COLORS}${style}</style>
${body}
</html>`;
}

export function escaped(text: string): string {
  return text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);
}
