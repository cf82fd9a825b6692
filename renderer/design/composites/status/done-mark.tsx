import type { CSSProperties } from "react";
import { Icon } from "@/renderer/design/foundation/icons/icon";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./done-mark.module.css";

type Props = Readonly<{
  size?: number;
  ring?: boolean;
  /** For what was done before it came into view. */
  still?: boolean;
  className?: string;
  style?: CSSProperties;
}>;

/** A check that draws itself. */
export function DoneMark({ size = 18, ring, still, className, style }: Props) {
  return (
    <Icon size={size} className={classNames(!still && styles.drawn, className)} style={style}>
      {ring && <circle className={styles.ring} cx={12} cy={12} r={9} {...DRAWN_STROKE} />}
      <path
        className={styles.check}
        d={ring ? "M8.5 13L10.5 15L15 9.5" : "M5 12.75L10 19L19 5"}
        {...DRAWN_STROKE}
      />
    </Icon>
  );
}

/** The gap is longer than the stroke, so that no round end of a second dash shows while it is drawn. */
const DRAWN_STROKE = { pathLength: 1, strokeDasharray: "1 2" };
