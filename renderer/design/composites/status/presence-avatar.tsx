import type { CSSProperties, ReactNode } from "react";
import styles from "./presence-avatar.module.css";

type Props = Readonly<{
  /** Of the avatar, in pixels. */
  size: number;
  online?: boolean;
  /** Stands in place of the dot. */
  badge?: ReactNode;
  children: ReactNode;
}>;

/** An avatar with a dot or a badge on its rim, set off by a gap that is cut out of the picture. */
export function PresenceAvatar({ size, online, badge, children }: Props) {
  const mark = badge ? "badge" : online ? "dot" : undefined;
  // The mark sits on the rim of the orb, whose radius is 52 of 120 units, and faces line up with it.
  const inner = 2 * Math.round((size * 52) / 120);
  const side = badge ? 12 : Math.round(Math.min(12, Math.max(10, inner / 5)));
  const centre = Math.round(size / 2 + inner / 2 / Math.SQRT2);
  const geometry = { "--size": `${size}px`, "--mark-side": `${side}px`, "--mark-centre": `${centre}px` };
  return (
    <span className={styles.avatar} style={geometry as CSSProperties} data-mark={mark}>
      <span className={styles.artwork}>{children}</span>
      {mark === "dot" && <span className={styles.dot} aria-hidden />}
      {mark === "badge" && <span className={styles.badge}>{badge}</span>}
    </span>
  );
}
