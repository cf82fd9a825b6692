import { ServiceFile } from "./routes";

type Page = Readonly<{
  title: string;
  text?: string;
  /** Asks for a text, which comes back to the page's own address under the name `code`, with these values. */
  form?: Readonly<{ label: string; values: Readonly<Record<string, string>> }>;
  links?: readonly Readonly<{ label: string; href: string }>[];
}>;

/**
 * Where the person's browser finds a page of somebody else's that the service stand-in plays at `provider/`. The client
 * sends people only to providers that it knows, and to the service's own pages only over https, which the stand-in
 * lacks. So this one provider's address stands for them all.
 */
export function outsideAddress(path: string, query: Readonly<Record<string, string>>): string {
  return `https://accounts.google.com/${path}?${new URLSearchParams(query)}`;
}

export function outsidePage({ title, text, form, links = [] }: Page): ServiceFile {
  const hidden = Object.entries(form?.values ?? {}).map(
    ([name, value]) => `<input type="hidden" name="${name}" value="${escapeHtml(value)}">`,
  );
  return new ServiceFile(
    "text/html; charset=utf-8",
    `<!doctype html>
<html lang="en">
<title>${escapeHtml(title)}</title>
<style>
  html { color-scheme: light dark; font: 15px/1.5 system-ui, sans-serif; text-align: center }
  main, form { display: grid; gap: 12px }
  main { max-width: 320px; margin: 20vh auto 0 }
  h1, p { margin: 0 }
  a { padding: 10px; border: 1px solid GrayText; border-radius: 10px; color: inherit; text-decoration: none }
  input, button { padding: 10px; font: inherit }
</style>
<main>
  <h1>${escapeHtml(title)}</h1>
  <p>This page of the service stand-in takes the provider’s place.</p>
  ${text ? `<p>${escapeHtml(text)}</p>` : ""}
  ${form ? `<form>${hidden.join("")}<input name="code" aria-label="${form.label}" placeholder="${form.label}" autocomplete="off"><button>Continue</button></form>` : ""}
  ${links.map(({ label, href }) => `<a href="${escapeHtml(href)}">${escapeHtml(label)}</a>`).join("\n  ")}
</main>
</html>`,
  );
}

export function escapeHtml(text: string): string {
  return text.replace(/[&<>"]/g, (character) => `&#${character.charCodeAt(0)};`);
}
