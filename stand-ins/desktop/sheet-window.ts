/*
 * Shows a system sheet in a small browser window of its own and reports what the person answers.
 * showSheetWindow opens the target, adds a binding to its page and then has the source of
 * drawSheet evaluated there. A button or the Escape key calls the binding, which comes back as an
 * event of the session and becomes "confirm" or "cancel"; closing the window counts as "cancel".
 */
import { browser } from "./browser";
import { passIfGone } from "./devtools-connection";
import { followColorScheme } from "./native-theme";
import { screen } from "./screen";
import type { SheetAnswer, SystemSheet } from "./system-sheet";
import { openTarget } from "./targets";
import { WindowFrame } from "./window-frame";

const WIDTH = 380;
const HEIGHT = 220;
const ANSWER = "answerSheet";

/** A window of the browser that the client knows nothing of. Answers what closes it. */
export function showSheetWindow(sheet: SystemSheet, answer: (answer: SheetAnswer) => void): () => void {
  const { x, y, width, height } = screen.getPrimaryDisplay().workArea;
  // Centred across, with a third of the free height above it: a work area of 1600x1000 at 0,0
  // gives x=610 and y=260.
  const place = {
    x: x + Math.round((width - WIDTH) / 2),
    y: y + Math.round((height - HEIGHT) / 3),
    width: WIDTH,
    height: HEIGHT,
  };
  const target = openTarget(place);
  void new WindowFrame(target).show("normal", place);
  // Runs on after showSheetWindow has returned. The answer can arrive more than once, for example
  // by a click and then by the window's closing.
  const open = async () => {
    const { session } = await target;
    // The person may close the window instead.
    session.once("close", () => answer("cancel"));
    session.on("Runtime.bindingCalled", ({ payload }) =>
      answer(payload === "confirm" ? "confirm" : "cancel"),
    );
    // Without it the next document would lack the binding.
    session.tell("Runtime.enable");
    // Gives the page a global function of this name. Calling it with a string raises the event
    // handled above, with the string as its payload.
    session.tell("Runtime.addBinding", { name: ANSWER });
    followColorScheme(session);
    // Lets a page that is held at its start go on, after the orders above have been sent.
    await session.send("Runtime.runIfWaitingForDebugger");
    // On a display a window is still on its way to an empty document of its own.
    await session.send("Page.navigate", { url: "about:blank" });
    // The function travels as its source text and the sheet as JSON, which is a valid literal
    // there. ANSWER stands without quotes, so in the page it names the binding itself.
    const expression = `(${drawSheet})(${JSON.stringify(sheet)}, ${ANSWER})`;
    await session.send("Runtime.evaluate", { expression });
  };
  open().catch(passIfGone);
  // Can be called before the window is there, because it awaits the target first. The order goes
  // through the browser's connection, not the page's own session.
  return () => {
    const close = async () => {
      const [connection, { targetId }] = await Promise.all([browser, target]);
      connection.browser.tell("Target.closeTarget", { targetId });
    };
    close().catch(passIfGone);
  };
}

/** Runs in the window, so it uses nothing of this module. */
function drawSheet(sheet: SystemSheet, answer: (answer: string) => void): void {
  const add = (parent: Element, name: string, text = "") => {
    const element = document.createElement(name);
    // Set as text, so markup in a title or detail appears as written.
    element.textContent = text;
    return parent.appendChild(element);
  };
  document.title = sheet.title;
  document.documentElement.lang = "en";
  add(
    document.head,
    "style",
    `:root { color-scheme: light dark; font: 14px/1.45 system-ui; background: light-dark(#f2f2f4, #2b2b2e) }
    body { box-sizing: border-box; height: 100vh; margin: 0; padding: 24px; display: flex; flex-direction: column }
    h1 { margin: 0 0 8px; font-size: 16px; line-height: 1.3 }
    p { margin: 0; overflow: auto; overflow-wrap: anywhere }
    footer { margin-top: auto; padding-top: 16px; display: flex; justify-content: end; gap: 8px }
    button { font: inherit; min-width: 88px; padding: 5px 14px; border: 0; border-radius: 7px; color: inherit;
      background: light-dark(#dedee2, #48484d) }
    button:focus-visible { outline: 2px solid light-dark(#0a5fd0, #8abaff); outline-offset: 2px }
    button[value=confirm] { color: #fff; background: #0a5fd0 }`,
  );
  add(document.body, "h1", sheet.title);
  add(document.body, "p", sheet.detail);
  const buttons = add(document.body, "footer");
  const addButton = (value: string, text: string) => {
    const button = add(buttons, "button", text);
    // The style sheet finds the confirming button by this attribute.
    button.setAttribute("value", value);
    button.addEventListener("click", () => answer(value));
    return button;
  };
  const cancel = addButton("cancel", sheet.cancel ?? "Cancel");
  // A sheet without a text for confirming gets the cancel button alone, which then takes the
  // focus.
  const confirm = sheet.confirm && addButton("confirm", sheet.confirm);
  (confirm || cancel).focus();
  addEventListener("keydown", ({ key }) => key === "Escape" && answer("cancel"));
}
