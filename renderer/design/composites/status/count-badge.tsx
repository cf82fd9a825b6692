import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./badges.module.css";

type Props = Readonly<{ count: number; variant?: "default" | "quiet"; className?: string }>;

/** For the eye only: whatever carries it says the count in its own name. */
export function CountBadge({ count, variant = "default", className }: Props) {
  return (
    <span className={classNames(styles.count, className)} data-variant={variant} aria-hidden>
      <AnimatedText variant="count">{count > 99 ? "99+" : String(count)}</AnimatedText>
    </span>
  );
}
