import { type ReactNode, useLayoutEffect, useState } from "react";
import { createPortal } from "react-dom";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { keepUndoInPlace } from "@/renderer/platform/undo-in-place";
import { borrowFrames } from "./borrow-frames";
import styles from "./child-window-portal.module.css";
import { guardPresses } from "./guard-presses";
import { PortalContainerContext } from "./portal-container";

const ROOT_ATTRIBUTES = ["dir", "lang", "data-platform", "data-os", "data-motion"];

/** Renders into a window that the page opened, in the page's styles. Popups below open in that window too. */
export function ChildWindowPortal({
  window: child,
  children,
}: Readonly<{ window: Window; children?: ReactNode }>) {
  const [container, setContainer] = useState<HTMLElement>();

  useLayoutEffect(() => {
    const target = child.document;
    const element = target.body.appendChild(target.createElement("div"));
    element.className = classNames(styles.container);
    guardPresses(target);
    keepUndoInPlace(target);
    const stopMirroring = mirrorPage(target);
    const stopBorrowing = borrowFrames(child);
    const leaving = new AbortController();
    // Whatever measures itself in there would report the size of a page without styles.
    whenStyled(target, leaving.signal, () => setContainer(element));
    return () => {
      leaving.abort();
      stopMirroring();
      stopBorrowing();
      element.remove();
    };
  }, [child]);

  if (!container) return null;
  return (
    <PortalContainerContext value={container}>{createPortal(children, container)}</PortalContainerContext>
  );
}

function whenStyled(target: Document, signal: AbortSignal, run: () => void): void {
  const links = [...target.head.querySelectorAll<HTMLLinkElement>('link[rel="stylesheet"]')];
  const loading = new Set(links.filter(({ sheet }) => !sheet));
  if (loading.size === 0) run();
  for (const link of loading) {
    const settle = () => {
      loading.delete(link);
      if (loading.size === 0) run();
    };
    // One that doesn't load holds up nothing.
    for (const event of ["load", "error"]) link.addEventListener(event, settle, { once: true, signal });
  }
}

/** Keeps following the page, since code that loads later brings style sheets of its own. */
function mirrorPage(target: Document): () => void {
  const copies = new Map<Element, Element>();

  const mirror = () => {
    for (const name of ROOT_ATTRIBUTES) {
      const value = document.documentElement.getAttribute(name);
      if (value === null) target.documentElement.removeAttribute(name);
      else target.documentElement.setAttribute(name, value);
    }
    for (const [sheet, copy] of copies) {
      if (sheet.isConnected && sheet.textContent === copy.textContent) continue;
      copy.remove();
      copies.delete(sheet);
    }
    for (const sheet of document.head.querySelectorAll('style, link[rel="stylesheet"]')) {
      if (copies.has(sheet)) continue;
      const copy = target.importNode(sheet, true);
      // A blank window may have no address to resolve a relative one against.
      if (sheet instanceof HTMLLinkElement) copy.setAttribute("href", sheet.href);
      copies.set(sheet, target.head.appendChild(copy));
    }
  };

  mirror();
  const observer = new MutationObserver(mirror);
  observer.observe(document.head, { childList: true, subtree: true });
  observer.observe(document.documentElement, { attributeFilter: ROOT_ATTRIBUTES });
  return () => {
    observer.disconnect();
    for (const copy of copies.values()) copy.remove();
  };
}
