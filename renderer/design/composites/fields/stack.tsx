/*
 * Wraps its children in a div whose gap and alignment reach the stylesheet as data attributes;
 * without a gap, `data-gap` is left out.
 */
import type { ComponentProps } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./stack.module.css";

type Props = ComponentProps<"div"> &
  Readonly<{ gap?: "xxs" | "xs" | "sm" | "lg"; align?: "stretch" | "center" }>;

export function Stack({ gap, align = "stretch", className, ...rest }: Props) {
  return <div {...rest} className={classNames(styles.stack, className)} data-gap={gap} data-align={align} />;
}
