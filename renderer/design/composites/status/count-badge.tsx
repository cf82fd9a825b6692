import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { numberFormat } from "@/renderer/platform/localization/formats";
import styles from "./badges.module.css";

type Props = Readonly<{
  count: number;
  variant?: "default" | "quiet";
  /** Digits that morph measure themselves when they mount, which a scrolling list can't afford. */
  morphs?: boolean;
  className?: string;
}>;

/** For the eye only: whatever carries it says the count in its own name. */
export function CountBadge({ count, variant = "default", morphs = true, className }: Props) {
  const text = `${numberFormat().format(Math.min(count, 99))}${count > 99 ? "+" : ""}`;
  return (
    <span className={classNames(styles.count, className)} data-variant={variant} aria-hidden>
      {morphs ? <AnimatedText variant="count">{text}</AnimatedText> : text}
    </span>
  );
}
