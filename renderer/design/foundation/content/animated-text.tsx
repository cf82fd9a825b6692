import { type ComponentProps, useState } from "react";
import { useInView } from "@/renderer/design/foundation/hooks/use-in-view";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./animated-text.module.css";
import { MorphingText } from "./morphing-text";

type Props = Omit<ComponentProps<"span">, "children" | "ref"> &
  Readonly<{
    children: string | number;
    /** `count` gives all digits one width. */
    variant?: "text" | "count";
    /** A light passes over the text, for work in progress. */
    shimmer?: boolean;
  }>;

/** A short text that morphs letter by letter when it changes. */
export function AnimatedText({ variant = "text", shimmer = false, className, children, ...rest }: Props) {
  const [element, setElement] = useState<Element | null>(null);
  const isInView = useInView(element);
  return (
    <span
      {...rest}
      ref={shimmer ? setElement : undefined}
      data-variant={variant}
      data-shimmer={shimmer && isInView ? "" : undefined}
      className={classNames(styles.text, className)}
    >
      <MorphingText>{String(children)}</MorphingText>
    </span>
  );
}
