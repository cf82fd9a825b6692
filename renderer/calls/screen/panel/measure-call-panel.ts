/*
 * Takes one reading of an open panel's geometry, visibility and contents as a flat record that can
 * go straight into a log entry. It looks inside the view that isn't inert, and separately at the
 * elements from the card up to the layout, since either can keep a panel from being seen. It
 * changes nothing on the page.
 */
import { VISIBLE_VIEW } from "./use-call-panel-focus";

/** What can be seen of a panel, and what may hide it. Lengths are whole pixels. */
export function measureCallPanel(card: HTMLElement, layout: HTMLElement) {
  const box = card.getBoundingClientRect();
  // While the people show, the chat's view is inert and is passed over. With no such view,
  // everything looked up in it counts as absent.
  const view = card.querySelector(VISIBLE_VIEW);
  // A failed query gives null; turning it into undefined lets the checks below compare with
  // undefined alone.
  const find = (selector: string) => view?.querySelector(selector) ?? undefined;
  const header = find("header");
  const headerBox = header?.getBoundingClientRect();
  const transcript = find("[role=log]");
  // The view itself is inside the card, so its own state isn't part of the ancestor flags.
  const around = elementsBetween(card, layout);
  const animations = around.flatMap((element) => element.getAnimations());
  return {
    width: Math.round(box.width),
    height: Math.round(box.height),
    headerPresent: header !== undefined,
    headerVisible: header?.checkVisibility({ opacityProperty: true, visibilityProperty: true }) ?? false,
    headerWithinPanel: headerBox !== undefined && overlap(headerBox, box),
    ...(headerBox && { headerTop: Math.round(headerBox.top - box.top) }),
    hiddenAncestor: around.some(isHidden),
    inertAncestor: around.some(({ inert }) => inert),
    pendingAnimations: animations.filter(({ pending }) => pending).length,
    runningAnimations: animations.filter(({ playState }) => playState === "running").length,
    transcriptPresent: transcript !== undefined,
    transcriptBusy: transcript?.ariaBusy === "true",
    ...(transcript && {
      transcriptHeight: transcript.clientHeight,
      transcriptScrollHeight: transcript.scrollHeight,
      transcriptScrollTop: Math.round(transcript.scrollTop),
    }),
    composerPresent: find("textarea") !== undefined,
  };
}

/** The card and what it stands in, up to the layout. */
function elementsBetween(card: HTMLElement, layout: HTMLElement): HTMLElement[] {
  const elements: HTMLElement[] = [];
  // The layout is left out. A card outside it would end the walk at the top of the document.
  for (let element: HTMLElement | null = card; element && element !== layout; element = element.parentElement)
    elements.push(element);
  return elements;
}

/**
 * Only an opacity of exactly 0 counts, so a panel halfway through a fade isn't hidden.
 */
function isHidden(element: HTMLElement): boolean {
  const { visibility, contentVisibility, opacity } = getComputedStyle(element);
  return visibility !== "visible" || contentVisibility === "hidden" || opacity === "0";
}

/**
 * Strict comparison, so boxes that merely touch don't overlap. A header from 0 to 40 in a panel
 * from 0 to 600 gives 40 > 0; a header without height gives 0 > 0 and fails.
 */
function overlap(one: DOMRect, other: DOMRect): boolean {
  return (
    Math.min(one.right, other.right) > Math.max(one.left, other.left) &&
    Math.min(one.bottom, other.bottom) > Math.max(one.top, other.top)
  );
}
