import runtime from "./browser-form-runtime.js?url&no-inline";
import theme from "./browser-form-theme.css?inline";
import transport from "./browser-form-transport.js?url&no-inline";

/**
 * What could load a page or look up a host, which no policy forbids, and what is read otherwise where scripts run. The
 * page's own policy also keeps its frames from going elsewhere.
 */
const WAYS_OUT =
  "script, noscript, template, base, link, meta[http-equiv], iframe, frame, object, embed, fencedframe";

/** The page of a form's frame: the service's HTML, which may hold anything, with only our two scripts and our look. */
export function buildBrowserFormDocument(html: string): string {
  const page = new DOMParser().parseFromString(html, "text/html");
  for (const element of page.querySelectorAll(WAYS_OUT)) element.remove();
  for (const link of page.querySelectorAll("a, area")) {
    for (const target of ["href", "xlink:href"]) link.removeAttribute(target);
  }

  const scripts = [transport, runtime].map((path) => new URL(path, document.baseURI).href);
  const policy = page.createElement("meta");
  policy.httpEquiv = "Content-Security-Policy";
  policy.content = [
    "default-src 'none'",
    `script-src ${scripts.join(" ")}`,
    "style-src 'unsafe-inline'",
    "img-src data:",
    "font-src data:",
    "base-uri 'none'",
    "form-action 'none'",
  ].join("; ");
  page.head.prepend(policy);

  const style = page.createElement("style");
  style.textContent = browserFormThemeCss();
  page.head.append(style);
  for (const address of scripts) {
    const script = page.createElement("script");
    script.src = address;
    script.defer = true;
    // A form that shows before its scripts run would lose a quick press.
    script.setAttribute("blocking", "render");
    page.head.append(script);
  }
  return `<!doctype html>${page.documentElement.outerHTML}`;
}

/** The frame's styles, with the tokens that they use as the page has them now. */
function browserFormThemeCss(): string {
  const page = getComputedStyle(document.documentElement);
  const tokens = new Set(theme.match(/--[\w-]+/g));
  const values = [...tokens].flatMap((token) => {
    const value = page.getPropertyValue(token);
    return value ? `${token}: ${value};` : [];
  });
  return `:root { color-scheme: ${page.colorScheme}; ${values.join(" ")} }\n${theme}`;
}
