import { type ReactNode, useEffect, useLayoutEffect, useMemo, useRef, useState } from "react";
import { PortalContainerContext } from "@/renderer/design/foundation/overlays/portal-container";
import { expandDigitShortcut } from "@/renderer/design/foundation/shortcuts/chord";
import { useHotkeys } from "@/renderer/design/foundation/shortcuts/use-hotkeys";
import { VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { watchSize } from "@/renderer/gpu/kit/watch-size";
import type { CaptureWindow } from "@/renderer/platform/host/capture";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { setPageObscured } from "@/renderer/platform/page-attention";
import styles from "./capture.module.css";
import type { CaptureKeys } from "./capture-keys";

type Props = Readonly<{ captureWindow: CaptureWindow; keys: CaptureKeys; children: ReactNode }>;

/** Above and below the card, for its shadow. */
const MARGINS_PX = 24 + 48;

/** The card on the see-through window, which follows the card's height and goes as soon as the person turns away. */
export function CaptureFrame({ captureWindow, keys, children }: Props) {
  const content = useRef<HTMLDivElement>(null);
  const [popups, setPopups] = useState<HTMLElement | null>(null);

  useLayoutEffect(() => {
    const element = content.current;
    if (!element) return undefined;
    const report = () => captureWindow.fit(element.offsetHeight + MARGINS_PX);
    // The panel first shows once it knows its height, which an observer tells only with the next frame.
    report();
    return watchSize(element, report);
  }, [captureWindow]);

  useHidesWithFocus(captureWindow);
  useWindowKeys(captureWindow, keys);

  return (
    <div
      className={styles.backdrop}
      onPointerDown={({ target, currentTarget }) => target === currentTarget && captureWindow.hide()}
    >
      <main aria-label={rendererCopy["capture.label"]} className={styles.card}>
        <h1 className={VISUALLY_HIDDEN_STYLE}>{rendererCopy["capture.label"]}</h1>
        <div ref={content} className={styles.content}>
          <PortalContainerContext value={popups ?? undefined}>{children}</PortalContainerContext>
        </div>
      </main>
      {/* A dialog dims the card, not the desktop around it. */}
      <div ref={setPopups} className={styles.popups} />
    </div>
  );
}

/** Whoever goes on in another application is done here. The system's file chooser takes the focus only for a while. */
function useHidesWithFocus({ hide }: CaptureWindow): void {
  useEffect(() => {
    const listening = new AbortController();
    const { signal } = listening;
    let isChoosingFile = false;
    const onClick = ({ target }: MouseEvent) => {
      if (target instanceof HTMLInputElement && target.type === "file") isChoosingFile = true;
    };
    const onFocus = () => {
      isChoosingFile = false;
      setPageObscured(false);
    };
    const onBlur = () => {
      // The hidden window keeps its pace, so its document would count as visible all the time.
      setPageObscured(true);
      if (!isChoosingFile) hide();
    };
    setPageObscured(!document.hasFocus());
    window.addEventListener("click", onClick, { signal, capture: true });
    window.addEventListener("focus", onFocus, { signal });
    window.addEventListener("blur", onBlur, { signal });
    return () => {
      listening.abort();
      setPageObscured(false);
    };
  }, [hide]);
}

/** The keys that choose a chat never type into the field or reach the menu bar, whether or not they lead anywhere. */
function useWindowKeys({ hide }: CaptureWindow, { chooseChat, goToChat }: CaptureKeys): void {
  const reserved = useMemo(
    () =>
      [chooseChat, ...(goToChat ? (expandDigitShortcut(goToChat) ?? []) : [])].filter(
        (chord) => chord !== null,
      ),
    [chooseChat, goToChat],
  );
  useHotkeys([
    {
      hotkey: "[Escape]",
      callback: (event) => event.defaultPrevented || hide(),
      options: { inFields: true, preventDefault: false, repeats: false },
    },
    ...reserved.map((hotkey) => ({
      hotkey,
      callback() {},
      options: { inFields: true, stopPropagation: false },
    })),
  ]);
}
