import type { BrowserWindow } from "electron";
import type { AppViewBox } from "@/packages/desktop-contract/apps";
import { type HostedAppView, isAlive } from "./hosted-app-view";

/** Puts an app where its page wants it, or lets a widget draw itself while its page shows it. */
export function placeApp(record: HostedAppView, isOpen: boolean, isPutAway: boolean): void {
  if (record.contents.isDestroyed()) return;
  const { view, host, owner, bounds } = record;
  const isWanted = isOpen && record.shown && bounds !== null;
  if (!view) {
    draw(record, isWanted);
    return;
  }
  // One that is closed, be it with its window, or only made ready, isn't heard.
  record.contents.setAudioMuted(!isOpen || !bounds || isPutAway);
  // Whatever the page shows in its place, such as a dialog, has to get the keys.
  if (!isWanted && record.contents.isFocused() && isAlive(owner)) owner.focus();
  if (!isOpen || !bounds || !host || host.isDestroyed() || !owner || owner.isDestroyed()) {
    view.setVisible(false);
    return;
  }
  const isInPlace = record.shown && !record.isVeiling;
  const { radius, ...box } = inWindowPixels(bounds, owner.getZoomFactor());
  // Past the window's edge it stays alive and doesn't paint.
  view.setBounds(isInPlace ? box : { ...box, x: contentWidth(host) });
  view.setBorderRadius(radius);
  view.setVisible(true);
  if (isInPlace) record.timing.shownAt ??= Date.now();
}

function draw({ contents, timing }: HostedAppView, isShown: boolean): void {
  if (isShown) timing.shownAt ??= Date.now();
  if (isShown === contents.isPainting()) return;
  if (isShown) contents.startPainting();
  else contents.stopPainting();
}

function inWindowPixels({ x, y, width, height, radius }: AppViewBox, zoom: number): AppViewBox {
  const scale = (length: number) => Math.round(length * zoom);
  return { x: scale(x), y: scale(y), width: scale(width), height: scale(height), radius: scale(radius) };
}

const contentWidth = (window: BrowserWindow) => window.getContentBounds().width;
