import type { DesktopBridge } from "@/packages/desktop-contract/contract";
import type { WindowChrome } from "@/packages/desktop-contract/window";

type ChromeSource = Pick<DesktopBridge, "getWindowChrome" | "onWindowChromeChanged">;

/**
 * Tells the page's styles of the window around them: `--window-inset-top` is the height to keep clear for the
 * window's own buttons, and `data-translucent` stands while the desktop shows through.
 */
export async function followWindowChrome(bridge: ChromeSource, element: HTMLElement): Promise<void> {
  const show = ({ insetTop, translucent }: WindowChrome) => {
    element.style.setProperty("--window-inset-top", `${insetTop}px`);
    element.toggleAttribute("data-translucent", translucent);
  };

  let hasChanged = false;
  bridge.onWindowChromeChanged((chrome) => {
    hasChanged = true;
    show(chrome);
  });
  const chrome = await bridge.getWindowChrome();
  // A change that arrived meanwhile is newer than the answer.
  if (!hasChanged) show(chrome);
}
