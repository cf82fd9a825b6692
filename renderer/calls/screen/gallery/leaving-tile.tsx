import { type ReactNode, useEffectEvent, useLayoutEffect, useRef } from "react";
import { type Place, playRegroupExit } from "@/renderer/calls/controls/regroup-motion";
import styles from "./call-gallery.module.css";

type Props = Readonly<{
  /** In the window. */
  rect: Place;
  /** In milliseconds. */
  duration: number;
  onGone(): void;
  /** The tile. */
  children: ReactNode;
}>;

/** Fades a tile that has gone where it was. */
export function LeavingTile({ rect, duration, onGone, children }: Props) {
  const item = useRef<HTMLLIElement>(null);
  const end = useEffectEvent(onGone);

  useLayoutEffect(() => {
    const element = item.current;
    const origin = element?.offsetParent?.getBoundingClientRect();
    if (!element || !origin) {
      // The gallery is hidden, so that nobody would see it go.
      end();
      return;
    }
    element.style.left = `${rect.left - origin.left}px`;
    element.style.top = `${rect.top - origin.top}px`;
    return playRegroupExit(element, duration, () => end());
  }, [rect, duration]);

  return (
    <li
      ref={item}
      inert
      aria-hidden="true"
      className={styles.gone}
      style={{ width: rect.width, height: rect.height }}
    >
      {children}
    </li>
  );
}
