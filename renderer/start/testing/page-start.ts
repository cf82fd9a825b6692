import { beforeEach } from "vitest";
import { guardPresses } from "@/renderer/design/foundation/overlays/guard-presses";
import { keepUndoInPlace } from "@/renderer/platform/undo-in-place";
import page from "@/renderer/start/index.html?raw";

// What a component test has of a page's start.

// Without the page's own order, the cascade layers would rank by which style sheet loads first.
const order = /@layer [\w, ]+;/.exec(page);
if (!order) throw new Error("The page names no order of its cascade layers");
document.head.insertAdjacentHTML("afterbegin", `<style>${order[0]}</style>`);

guardPresses(document);
keepUndoInPlace(document);
// The last test's Enter would be the first press of a double one.
beforeEach(() => void document.body.dispatchEvent(new PointerEvent("pointerdown")));
