/*
 * Shows its text, then throws before its callback can finish.
 */
import { openApp, show } from "./app-page.js";

openApp(() => {
  show("<p><strong>…</strong>Stuck app</p>");
  throw new Error("This app never gets ready");
});
