import { motionTimingOf } from "@/renderer/design/foundation/motion/motion-timing-of";
import { readDurationMs } from "@/renderer/design/foundation/motion/read-duration-ms";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { DURATIONS, EASINGS } from "@/renderer/design/foundation/tokens/tokens";
import styles from "./row-moves.module.css";

export type RowMoves = Readonly<{
  /** From `distance` px below its place. A row that `covers` hides those that it passes. */
  glide(row: HTMLElement, distance: number, covers?: boolean): void;
  arrive(row: HTMLElement): void;
  /** Lets a row that has gone fade away where it stood. `stage` is positioned, and `box` is measured from it. */
  depart(row: HTMLElement, stage: HTMLElement, box: RowBox): void;
}>;

export type RowBox = Readonly<{ top: number; left: number; width: number }>;

/** Less than this is rounding. */
export const LEAST_MOVE_PX = 0.5;

const COVERING = classNames(styles.covering);
const ABSENT = { opacity: 0, scale: 0.96 };

/** What would let focus, selection or motion take a departing row for a listed one. */
const IDENTITY = ["id", "data-thread-id", "data-row-key", "data-cell"];

const glides = new WeakMap<Element, Animation>();

/** The moves of the rows in `list`, and none under reduced motion. They only write, so all can follow one layout. */
export function rowMovesIn(list: Element): RowMoves | undefined {
  const travel = motionTimingOf(list);
  if (travel.duration === 0) return undefined;
  const fade = { duration: readDurationMs(list, DURATIONS.enter), easing: EASINGS.settle };

  return {
    glide(row, distance, covers = false) {
      glides.get(row)?.cancel();
      const glide = row.animate({ translate: [`0 ${distance}px`, "0 0"] }, travel);
      glides.set(row, glide);
      // Not among the keyframes: with them the compositor couldn't run the glide.
      const cover = (on: boolean) => {
        row.classList.toggle(COVERING, on);
        row.style.zIndex = on ? String(Math.ceil(Math.abs(distance))) : "";
      };
      cover(covers);
      glide.onfinish = () => {
        if (glides.get(row) !== glide) return;
        glides.delete(row);
        cover(false);
      };
    },

    arrive(row) {
      row.animate([{ ...ABSENT, offset: 0 }], travel);
    },

    depart(row, stage, { top, left, width }) {
      const ghost = row.isConnected ? (row.cloneNode(true) as HTMLElement) : row;
      for (const part of [ghost, ...ghost.querySelectorAll(IDENTITY.map((name) => `[${name}]`).join())]) {
        for (const name of IDENTITY) part.removeAttribute(name);
      }
      glides.get(ghost)?.cancel();
      ghost.inert = true;
      ghost.ariaHidden = "true";
      ghost.classList.remove(COVERING);
      Object.assign(ghost.style, {
        position: "absolute",
        inset: `${top}px auto auto ${left}px`,
        width: `${width}px`,
        zIndex: "",
      });
      stage.prepend(ghost);
      const leaving = ghost.animate([ABSENT], fade);
      leaving.onfinish = leaving.oncancel = () => ghost.remove();
    },
  };
}

/** How far below its place a gliding row is drawn just now. */
export function glideOffsetOf(row: Element): number {
  if (!glides.has(row)) return 0;
  const [, y = "0"] = getComputedStyle(row).translate.split(" ");
  return Number.parseFloat(y);
}
