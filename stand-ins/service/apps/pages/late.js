/*
 * Waits three seconds before opening, then shows how long the page took until then.
 */
import { ask, escapeHtml, openApp, show, sleep } from "./app-page.js";

await sleep(3000);
openApp(async () => {
  const { title } = await ask("data");
  const seconds = (performance.now() / 1000).toFixed(1);
  show(`<p><strong>${seconds}<small> s</small></strong>${escapeHtml(title)}</p>`);
});
