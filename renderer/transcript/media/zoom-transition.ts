import { motionTimingOf } from "@/renderer/design/foundation/motion/motion-timing-of";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./gallery.module.css";

/** The flight of the gallery's first picture from its tile, and back. */
export type ZoomTransition = Readonly<{
  /** The ref of the viewer's picture. */
  showImage(picture: HTMLImageElement | null): void;
  /** Another item is about to show. */
  cancel(): void;
  /** The viewer closes on the picture that it opened with. */
  close(): void;
}>;

export function createZoomTransition(tile: HTMLElement | undefined): ZoomTransition {
  let picture: HTMLImageElement | null = null;
  let mayFlyIn = true;
  let flight: Animation | undefined;
  return {
    showImage(element) {
      picture = element;
      if (!picture || !mayFlyIn) return;
      mayFlyIn = false;
      flight = tile && fly(picture, tile, "in");
    },
    cancel() {
      mayFlyIn = false;
      flight?.cancel();
    },
    close() {
      mayFlyIn = false;
      if (flight?.playState !== "running" && flight?.playState !== "paused") {
        if (picture && tile) flight = fly(picture, tile, "out");
      } else if (Number(flight.currentTime) > 0) {
        flight.reverse();
      } else {
        flight.cancel();
      }
    },
  };
}

/** A copy flies, since the tile is clipped by the transcript and the picture fades with the viewer. */
function fly(picture: HTMLImageElement, tile: HTMLElement, direction: "in" | "out"): Animation | undefined {
  const timing = motionTimingOf(picture);
  if (timing.duration === 0 || !picture.complete || picture.naturalWidth === 0) return undefined;
  const place = picture.getBoundingClientRect();
  const tilePlace = tile.getBoundingClientRect();
  if (!isOnScreen(place) || !isOnScreen(tilePlace)) return undefined;

  const copy = copyOf(picture, place);
  const atTile = tileKeyframe(place, tilePlace, cornerRadiusOf(tile));
  const inViewer = {
    transform: "translate(0, 0) scale(1)",
    clipPath: `inset(0 0 round ${cornerRadiusOf(picture)}px)`,
  };
  const [source, destination] = direction === "in" ? [tile, picture] : [picture, tile];
  const flight = copy.animate(direction === "in" ? [atTile, inViewer] : [inViewer, atTile], {
    ...timing,
    fill: "both",
  });
  flight.pause();

  const hidings = [hide(destination)];
  // The source stays until the copy is painted over it, or the picture would blink.
  const takeOff = () =>
    requestAnimationFrame(() => {
      if (flight.playState !== "paused") return;
      hidings.push(hide(source));
      flight.play();
    });
  copy.decode().then(takeOff, takeOff);

  const land = () => {
    copy.remove();
    for (const hiding of hidings) hiding.cancel();
  };
  flight.finished.then(land, land);
  return flight;
}

function isOnScreen({ width, height, top, right, bottom, left }: DOMRect): boolean {
  return width > 0 && height > 0 && right > 0 && bottom > 0 && left < innerWidth && top < innerHeight;
}

function copyOf(picture: HTMLImageElement, { left, top, width, height }: DOMRect): HTMLImageElement {
  const copy = new Image();
  copy.src = picture.currentSrc;
  copy.alt = "";
  copy.className = classNames(styles.flying);
  Object.assign(copy.style, {
    left: `${left}px`,
    top: `${top}px`,
    width: `${width}px`,
    height: `${height}px`,
  });
  return document.body.appendChild(copy);
}

/** The whole picture, moved and cut so that it looks as the tile does. */
function tileKeyframe(picture: DOMRect, tile: DOMRect, tileRadius: number): Keyframe {
  const scale = Math.max(tile.width / picture.width, tile.height / picture.height);
  const x = tile.left + tile.width / 2 - (picture.left + picture.width / 2);
  const y = tile.top + tile.height / 2 - (picture.top + picture.height / 2);
  const cutY = (picture.height - tile.height / scale) / 2;
  const cutX = (picture.width - tile.width / scale) / 2;
  return {
    transform: `translate(${x}px, ${y}px) scale(${scale})`,
    clipPath: `inset(${cutY}px ${cutX}px round ${tileRadius / scale}px)`,
  };
}

function cornerRadiusOf(element: Element): number {
  return Number.parseFloat(getComputedStyle(element).borderTopLeftRadius) || 0;
}

/** Without a touch of the element's own styles, which are React's. Cancelling it shows the element again. */
function hide(element: Element): Animation {
  return element.animate({ opacity: [0, 0] }, { duration: Number.POSITIVE_INFINITY });
}
