/*
 * Renders text whose shimmer is marked as paused while it is out of view. The span hands itself to
 * `useInView` through state, and the answer comes back as `data-paused`, which is left out
 * altogether while the text is in view.
 */
import { type CSSProperties, type ReactNode, useState } from "react";
import { useInView } from "@/renderer/design/foundation/hooks/use-in-view";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./shimmer-text.module.css";

type Props = Readonly<{
  tone?: "secondary" | "tertiary";
  className?: string;
  style?: CSSProperties;
  children: ReactNode;
}>;

/** A line that says what is going on, for as long as it is. */
export function ShimmerText({ tone = "secondary", className, style, children }: Props) {
  // State and not a ref: the render that follows mounting passes the element on to the hook.
  const [element, setElement] = useState<HTMLElement | null>(null);
  const inView = useInView(element);
  return (
    <span
      ref={setElement}
      className={classNames(styles.text, className)}
      style={style}
      data-tone={tone}
      data-paused={!inView || undefined}
    >
      {children}
    </span>
  );
}
