/*
 * Renders the root and one empty slot element for each entry of `view.all`, and moves between them
 * when the top of the stack changes. After a commit, a layout effect compares the keys of the
 * previous run with the open ones to find the incoming and the outgoing view. A return hands the
 * focus back first, and then the views slide, unless no frame has passed since mounting.
 */
import { type ReactNode, useEffect, useLayoutEffect, useRef } from "react";
import { useOwnerWindow } from "@/renderer/design/foundation/overlays/portal-container";
import { firstFocusableIn, focusElement, isFocusLost, takesStrayWords } from "./focus";
import { slideViews } from "./nav-slides";
import styles from "./nav-stack.module.css";
import type { NavStackModel, NavStackView } from "./nav-stack-model";

type Props = Readonly<{ stack: NavStackModel; view: NavStackView; root: ReactNode }>;

const ROOT_KEY = "";

/** The root view and one slot a page, all in one cell. Covered views stay mounted. */
export function NavViews({ stack, view, root }: Props) {
  const viewsRef = useRef<HTMLDivElement>(null);
  const rootRef = useRef<HTMLDivElement>(null);
  // The open keys of the last run, bottom to top. The root comes first, so the list always has a
  // top.
  const lastKeys = useRef([ROOT_KEY]);
  const hasPainted = useHasPainted();
  const top = view.open.at(-1);

  useLayoutEffect(() => {
    const before = lastKeys.current;
    lastKeys.current = [ROOT_KEY, ...view.open.map(({ key }) => key)];
    const newTop = view.open.at(-1)?.key ?? ROOT_KEY;
    const oldTop = before.at(-1) ?? ROOT_KEY;
    // Both calls stand before the return below, so they run even when the top view stays the same.
    const leftovers = stack.takeLeftovers();
    const opener = stack.takeOpener();
    const views = viewsRef.current;
    if (!views || newTop === oldTop) return;

    const incoming = newTop === ROOT_KEY ? rootRef.current : stack.slotOf(newTop);
    // A page that has just closed may have no slot in the stack any more, so its element is looked
    // up among the leftovers.
    const outgoing = stack.slotOf(oldTop) ?? leftovers.get(oldTop);
    // From root, a, b to root, a, the new top a was open before, so this is a return. From root, a
    // to root, b it counts as forward, although the depth is the same.
    const isForward = !before.includes(newTop);
    if (!isForward) returnFocus(views.ownerDocument, opener, incoming);
    if (hasPainted.current) slideViews({ views, incoming, outgoing, isForward });
  }, [stack, view, hasPainted]);

  return (
    <div ref={viewsRef} className={styles.views}>
      {root && (
        <div ref={rootRef} className={styles.view} inert={top !== undefined}>
          {root}
        </div>
      )}
      {view.all.map((entry) => (
        <div
          key={entry.key}
          ref={entry.slot}
          className={entry.underBar ? styles.viewUnderBar : styles.view}
          inert={entry !== top}
        />
      ))}
    </div>
  );
}

/** The pages that a stack starts with don't slide in. */
function useHasPainted() {
  const ownerWindow = useOwnerWindow();
  const hasPainted = useRef(false);
  useEffect(() => {
    const frame = ownerWindow.requestAnimationFrame(() => {
      hasPainted.current = true;
    });
    return () => ownerWindow.cancelAnimationFrame(frame);
  }, [ownerWindow]);
  return hasPainted;
}

function returnFocus(document: Document, opener: Element | null, view: HTMLElement | null | undefined): void {
  // Focus that rests elsewhere stays there. It moves only if it is lost or inside a
  // `data-nav-back` element, which belongs to the view being left.
  if (!isFocusLost(document) && !document.activeElement?.closest("[data-nav-back]")) return;
  if (takesStrayWords(opener) || focusElement(opener) || !view) return;
  // The opener is often an entry of a menu that has closed since.
  const page = view.querySelector(":scope > * > [data-focuses-page]");
  // Tries the marked element, then the first focusable one, and last anything with a tabindex.
  if (!focusElement(page ?? firstFocusableIn(view))) focusElement(view.querySelector("[tabindex]"));
}
