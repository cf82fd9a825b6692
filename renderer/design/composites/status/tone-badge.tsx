/*
 * Wraps its children, after an optional leading node, in a span that carries the tone as
 * `data-tone` for the style sheet; without a tone the attribute is absent.
 */
import type { ReactNode } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./badges.module.css";

type ToneBadgeTone = "success" | "critical";

type Props = Readonly<{ tone?: ToneBadgeTone; leading?: ReactNode; className?: string; children: ReactNode }>;

export function ToneBadge({ tone, leading, className, children }: Props) {
  return (
    <span className={classNames(styles.tone, className)} data-tone={tone}>
      {leading}
      {children}
    </span>
  );
}
