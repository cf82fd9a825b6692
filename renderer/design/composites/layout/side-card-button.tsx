import type { ComponentProps, CSSProperties } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { CORNERS } from "@/renderer/design/foundation/tokens/tokens";
import styles from "./side-card-button.module.css";

type Props = ComponentProps<"button"> &
  Readonly<{
    /** The accessible name. */
    title: string;
    /** The length of its edge in pixels. */
    side?: number;
  }>;

/** A square tile of a side panel's list. */
export function SideCardButton({ title, side = CORNERS.side, className, style, ...button }: Props) {
  return (
    <button
      type="button"
      aria-label={title}
      {...button}
      className={classNames(styles.tile, FOCUS_RINGS.outside, className)}
      style={{ "--tile-scale": side / CORNERS.side, ...style } as CSSProperties}
    />
  );
}
