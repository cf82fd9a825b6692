import type { EventEmitter } from "node:events";
import type { ContextMenuParams } from "electron";
import type { DevtoolsSession } from "./devtools-connection";
import { hostEvent } from "./host-event";
import { toHostAddress } from "./page-addresses";
import {
  type OpenRequest,
  openingSource,
  type PageReport,
  REPORT,
  WATCHER_WORLD,
  watcherSource,
} from "./page-watcher";
import type { PageFrames, WebFrameMain } from "./web-frame-main";

type Needs = Readonly<{
  session: DevtoolsSession;
  page: EventEmitter;
  frames: PageFrames;
  onFocus(frame: WebFrameMain, hasFocus: boolean): void;
  /** The page wants to go to another origin and waits where it is. */
  onLeave(address: string): void;
  /** The page wants to open another one, to which it would have no way. */
  onOpen(request: OpenRequest): void;
  /** Whether the page may open others of its own origin. */
  opensOwn: boolean;
}>;

/** Hears of what the person does in a page, and tells the host as the desktop runtime does. */
export function followReports({ session, page, frames, onFocus, onLeave, onOpen, opensOwn }: Needs): void {
  session.on("Runtime.bindingCalled", ({ name, payload, executionContextId }) => {
    if (name !== REPORT) return;
    const [kind, details] = JSON.parse(payload) as PageReport;
    const frame = frames.ofContext(session, executionContextId);
    if (kind === "key") page.emit("before-input-event", hostEvent({}), details);
    else if (kind === "focus") onFocus(frame, details);
    else if (kind === "leave") onLeave(toHostAddress(details));
    else if (kind === "view") page.emit("view-input", details);
    else if (kind === "open") onOpen({ ...details, address: toHostAddress(details.address) });
    else page.emit("context-menu", hostEvent({}), { ...UNREPORTED_DETAILS, ...details, frame });
  });
  session.tell("Runtime.addBinding", { name: REPORT, executionContextName: WATCHER_WORLD });
  session.tell("Page.addScriptToEvaluateOnNewDocument", { source: watcherSource, worldName: WATCHER_WORLD });
  session.tell("Page.addScriptToEvaluateOnNewDocument", { source: openingSource(opensOwn) });
}

/** The browser's spell checker doesn't say what it finds. */
const UNREPORTED_DETAILS: Partial<ContextMenuParams> = {
  titleText: "",
  misspelledWord: "",
  dictionarySuggestions: [],
};
