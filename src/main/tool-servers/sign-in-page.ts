/*
 * Builds the HTML page that ends a sign-in in the browser, together with the content policy it is
 * served under. The icon is put together once, when the module loads, and used both in the header
 * and as the tab's icon. The policy allows only inline styles and data: images and fonts, so
 * anything added to the page must be embedded in the same way.
 */
import { copy } from "@/src/main/localization/copy";
import { escaped, hostPage } from "@/src/main/pages/host-page";

/** The page carries all that it shows. */
export const SIGN_IN_PAGE_POLICY =
  "default-src 'none'; img-src data:; style-src 'unsafe-inline'; font-src data:; frame-ancestors 'none'";

/**
 * Centres in a 24-unit box. The icon shrinks the group by .78 and shifts it by 2.6, so x = 12
 * lands at 11.96, still about the middle.
 */
const DOTS = [
  [6, 9.4],
  [12, 9.4],
  [18, 9.4],
  [9, 14.6],
  [15, 14.6],
].map(([x, y]) => `<circle cx="${x}" cy="${y}" r="2.75"/>`);
/**
 * The divisor is the number of colors less one, giving offsets 0, 1/3, 2/3 and 1. A fifth color
 * would need 4.
 */
const COLORS = ["#5b98ec", "#6667dc", "#b46ccb", "#ffb48f"].map(
  (color, index) => `<stop offset="${index / 3}" stop-color="${color}"/>`,
);
/** The client's icon: three dots over two, on dusk. */
const LOGO = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" aria-hidden="true"><linearGradient id="dusk" x1=".15" y1="0" x2=".85" y2="1">${COLORS.join("")}</linearGradient><rect width="24" height="24" rx="5.5" fill="url(#dusk)"/><g fill="#fff" transform="translate(2.6 2.6) scale(.78)">${DOTS.join("")}</g></svg>`;

const STYLE = `
body {
  margin: 0; min-height: 100vh; display: grid; grid-template-rows: auto 1fr;
  background: var(--paper); color: var(--quiet);
  font: 1.0625rem/1.5 system-ui, -apple-system, "Segoe UI", sans-serif;
}
header { display: flex; align-items: center; gap: .5rem; padding: 1.5rem; color: var(--ink); font-weight: 600; }
header svg { width: 1.75rem; height: 1.75rem; }
main { align-self: center; padding: 0 1.5rem 12vh; text-align: center; text-wrap: balance; }
h1 {
  margin: 0 0 .75rem; color: var(--ink); overflow-wrap: anywhere;
  font: 400 clamp(2rem, 6vw, 3.25rem)/1.15 ui-serif, "New York", "Iowan Old Style", Georgia, serif;
  letter-spacing: -.02em;
}
[dir="rtl"] h1 { letter-spacing: normal; }
p { margin: 0; }
@media (prefers-reduced-motion: no-preference) {
  h1, p { animation: rise .6s cubic-bezier(.2, .8, .2, 1) backwards; }
  p { animation-delay: .08s; }
  @keyframes rise { from { opacity: 0; transform: translateY(.75rem); } }
}`;

/** What the browser's tab shows once the person has answered a server's consent. */
export function signInPage(server: string, connected: boolean): string {
  // The outcome is part of the copy's keys, so both variants need a title and a detail there.
  const outcome = connected ? "connected" : "failed";
  const title = copy[`mcp.sign_in.${outcome}.title`]({ server });
  const detail = copy[`mcp.sign_in.${outcome}.detail`];
  // The icon must be encoded, since a bare "#" in its colors would end the data URL.
  return hostPage({
    title,
    style: STYLE,
    head: `<link rel="icon" href="data:image/svg+xml,${encodeURIComponent(LOGO)}">`,
    body: `<header>${LOGO}Vesk</header>
<main><h1>${escaped(title)}</h1><p>${escaped(detail)}</p></main>`,
  });
}
