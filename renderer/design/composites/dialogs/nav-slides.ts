/*
 * Animates the change of a stack's top view: the new one slides in from one side while the old one
 * fades out towards the other, mirrored when going back. A view still in the document is animated
 * in place, and a removed page is rebuilt from its saved nodes as a ghost that goes away once its
 * slide is over.
 */
import { inlineDirectionSign } from "@/renderer/design/foundation/hooks/inline-direction-sign";
import { readDurationMs } from "@/renderer/design/foundation/motion/read-duration-ms";
import { BLURS, DURATIONS, EASINGS, OFFSETS } from "@/renderer/design/foundation/tokens/tokens";
import type { NavLeftover } from "./nav-stack-model";

const EXIT = "nav-exit";

type Slide = Readonly<{
  views: HTMLElement;
  incoming: HTMLElement | null | undefined;
  outgoing: HTMLElement | NavLeftover | undefined;
  isForward: boolean;
}>;

/** Slides a stack's new top view in and its old one out. */
export function slideViews({ views, incoming, outgoing, isForward }: Slide): void {
  // A view that returns in the middle of its own exit drops that exit by its id; its other
  // animations keep running.
  for (const animation of incoming?.getAnimations() ?? []) {
    if (animation.id === EXIT) animation.cancel();
  }
  // The cancel event arrives later, so the returning view is uncovered here at once.
  incoming?.removeAttribute("aria-hidden");

  const timing = { duration: readDurationMs(views, DURATIONS.enter), easing: EASINGS.settle };
  if (timing.duration === 0) return;

  const stepPx = OFFSETS.step * inlineDirectionSign(views);
  const here = { opacity: 1, translate: "0 0", filter: "none" };
  const ahead = { opacity: 0, translate: `${stepPx}px 0`, filter: "none" };
  const behind = { opacity: 0, translate: `${-stepPx}px 0`, filter: BLURS.page };
  incoming?.animate([isForward ? ahead : behind, here], timing);

  if (!outgoing) return;
  const exit = [here, isForward ? behind : ahead].map((frame) => ({ ...frame, visibility: "visible" }));
  if ("nodes" in outgoing) {
    const ghost = appendGhost(views, outgoing);
    // The forward fill holds the ghost at opacity 0 until the finish handler removes it; without
    // it, the page could flash back.
    if (ghost) whenOver(ghost.animate(exit, { ...timing, id: EXIT, fill: "forwards" }), () => ghost.remove());
  } else {
    outgoing.setAttribute("aria-hidden", "true");
    whenOver(outgoing.animate(exit, { ...timing, id: EXIT }), () => outgoing.removeAttribute("aria-hidden"));
  }
}

/** Shows the dead nodes of a removed page once more. */
function appendGhost(
  views: HTMLElement,
  { nodes, scrolled, className }: NavLeftover,
): HTMLElement | undefined {
  if (nodes.some((node) => node.parentNode)) return undefined;
  const ghost = views.ownerDocument.createElement("div");
  ghost.className = className;
  ghost.inert = true;
  ghost.ariaHidden = "true";
  ghost.append(...nodes);

  // Back in the document, these would load and play again.
  for (const embedded of ghost.querySelectorAll<HTMLElement>("iframe, video, audio, object, embed")) {
    const box = views.ownerDocument.createElement("div");
    box.className = embedded.className;
    box.style.cssText = embedded.style.cssText;
    embedded.replaceWith(box);
  }

  views.append(ghost);
  // Detached elements have no scroll range, so this has to follow the append.
  for (const { element, top, left } of scrolled) element.scrollTo({ top, left, behavior: "instant" });
  return ghost;
}

function whenOver(animation: Animation, tidy: () => void): void {
  animation.onfinish = tidy;
  animation.oncancel = tidy;
}
