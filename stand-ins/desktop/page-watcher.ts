import type { ContextMenuParams, Input } from "electron";
import type { ViewInput, WatcherWorld } from "./drawn-views";
import { findMovingAreas, type MovingAreas } from "./moving-areas";

/** What a page's frames tell the host on their own. */
export type PageReport =
  | ["menu", target: Partial<ContextMenuParams>]
  | ["key", input: Input]
  | ["focus", hasFocus: boolean]
  | ["leave", address: string]
  | ["open", page: OpenRequest]
  | ["view", input: ViewInput];

export type OpenRequest = Readonly<{ address: string; name: string; features: string }>;

/** The watcher's own script world, out of the page's reach. */
export const WATCHER_WORLD = "vesk-watcher";
export const REPORT = "report";

export const watcherSource = `(${watchPage})(${REPORT}, ${findMovingAreas})`;

/** For the page's own script world. */
export const openingSource = (opensOwn: boolean) => `(${routeOpenings})(${opensOwn})`;

/**
 * A browser makes every new page a tab of the window, hides the page below it, and only then can be told to close
 * it again. So pages ask the host first. Only a page of the same origin, which its opener may want to draw into,
 * is opened at once, in a window of its own. A page that others have written opens none at all.
 */
function routeOpenings(opensOwn: boolean): void {
  const open = window.open.bind(window);
  window.open = (address = "", name = "", features = "") => {
    const url = new URL(address || "about:blank", document.baseURI);
    const isOwn = opensOwn && (url.href === "about:blank" || url.origin === location.origin);
    if (isOwn && !/noopener|noreferrer/.test(features)) return open(address, name, `popup,${features}`);
    const request: OpenRequest = { address: url.href, name, features };
    window.dispatchEvent(new CustomEvent("desktop-open", { detail: JSON.stringify(request) }));
    return null;
  };
}

/** Runs in every frame, so it uses nothing of this module. */
function watchPage(send: (text: string) => void, findAreas: () => MovingAreas): void {
  const report = (...message: PageReport) => send(JSON.stringify(message));
  const world = window as WatcherWorld;

  // Capturing, so that the host hears of a key before the page does. It can't hold it back, though.
  const reportKey = (event: KeyboardEvent) => {
    // Nobody pressed it.
    if (!event.isTrusted) return;
    if (world.drawnViews?.takeKey(event)) return;
    const { key, code, repeat, isComposing, shiftKey, ctrlKey, altKey, metaKey, location } = event;
    report("key", {
      type: event.type === "keydown" ? "keyDown" : "keyUp",
      key,
      code,
      isAutoRepeat: repeat,
      isComposing,
      shift: shiftKey,
      control: ctrlKey,
      alt: altKey,
      meta: metaKey,
      location,
      modifiers: [],
    });
  };
  addEventListener("keydown", reportKey, true);
  addEventListener("keyup", reportKey, true);
  addEventListener("focus", () => report("focus", true));
  addEventListener("blur", () => report("focus", false));

  // After all of the page's own listeners: a page that draws its own menu has cancelled the event by now.
  addEventListener("contextmenu", (event) => {
    if (event.defaultPrevented) return;
    event.preventDefault();
    const [element] = event.composedPath();
    if (element instanceof Element) report("menu", describe(element, event));
  });

  window.addEventListener("desktop-open", (event) => {
    report("open", JSON.parse((event as CustomEvent<string>).detail));
  });
  addEventListener("click", (event) => {
    const link = event.composedPath().find((element) => element instanceof HTMLAnchorElement);
    if (event.defaultPrevented || !link?.href || !/^_blank$/i.test(link.target) || link.download) return;
    event.preventDefault();
    report("open", { address: link.href, name: "", features: "noopener" });
  });

  function describe(element: Element, { clientX, clientY }: MouseEvent): Partial<ContextMenuParams> {
    const link = element.closest<HTMLAnchorElement>("a[href]");
    const media = element.closest<HTMLImageElement | HTMLVideoElement | HTMLAudioElement>(
      "img, video, audio",
    );
    const field = element.closest<HTMLInputElement | HTMLTextAreaElement>("input, textarea");
    const isEditable = field
      ? !field.readOnly && field.selectionStart !== null
      : element instanceof HTMLElement && element.isContentEditable;
    const selectionText = field
      ? field.value.slice(field.selectionStart ?? 0, field.selectionEnd ?? 0)
      : String(getSelection());
    const kinds = { IMG: "image", VIDEO: "video", AUDIO: "audio" } as const;
    return {
      x: Math.round(clientX),
      y: Math.round(clientY),
      linkURL: link?.href ?? "",
      linkText: link?.textContent ?? "",
      srcURL: media?.currentSrc ?? "",
      mediaType: media ? kinds[media.tagName as keyof typeof kinds] : "none",
      isEditable,
      selectionText,
      editFlags: {
        canUndo: isEditable,
        canRedo: isEditable,
        canCut: isEditable && selectionText !== "",
        canCopy: selectionText !== "",
        canPaste: isEditable,
        canDelete: isEditable && selectionText !== "",
        canSelectAll: true,
        canEditRichly: isEditable && !field,
      },
    };
  }

  if (window.parent !== window) return;

  // The system takes a press on such an area for itself, up to its end.
  let isTaken = false;
  const takePress = (event: Event) => {
    if (!event.isTrusted) return;
    if (event instanceof PointerEvent && event.type === "pointerdown") {
      isTaken = findAreas()(event.clientX, event.clientY);
    }
    if (!isTaken) return;
    event.stopImmediatePropagation();
    // The focus would follow a press whose first event alone is held back.
    if (event.type !== "pointerdown") event.preventDefault();
  };
  const PRESS = "pointerdown mousedown pointerup mouseup click auxclick dblclick contextmenu".split(" ");
  for (const type of PRESS) addEventListener(type, takePress, true);
  // Keys click, too.
  addEventListener("keydown", () => (isTaken = false), true);

  // The host decides whether the page may leave its origin, so the browser must not start on it before.
  window.navigation.addEventListener("navigate", (event) => {
    const { destination, cancelable, formData, downloadRequest } = event;
    if (!cancelable || destination.sameDocument || formData || downloadRequest !== null) return;
    if (new URL(destination.url).origin === location.origin) return;
    event.preventDefault();
    report("leave", destination.url);
  });
}
