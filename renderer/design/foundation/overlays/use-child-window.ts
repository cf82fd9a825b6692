import { useEffect, useEffectEvent, useState } from "react";

/**
 * Holds the window that `open` opens for as long as it is wanted, and closes it afterwards or with the page. There
 * is none when it was refused or has been closed from outside; it opens again when it is next wanted.
 */
export function useChildWindow(isWanted: boolean, open: () => Window | null): Window | undefined {
  const [child, setChild] = useState<Window>();
  const openWindow = useEffectEvent(open);

  useEffect(() => {
    const opened = isWanted ? openWindow() : null;
    if (!opened) return;
    const forget = () => setChild(undefined);
    const close = () => opened.close();
    opened.addEventListener("pagehide", forget);
    window.addEventListener("pagehide", close);
    setChild(opened);
    return () => {
      opened.removeEventListener("pagehide", forget);
      window.removeEventListener("pagehide", close);
      forget();
      close();
    };
  }, [isWanted]);

  return child;
}
