import type { ComponentProps } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./typography.module.css";

export type TextProps = ComponentProps<"p"> & Readonly<{ tone?: "secondary" | "tertiary" | "validation" }>;

/** A paragraph. */
export function Text({ tone = "secondary", className, ...rest }: TextProps) {
  return <p {...rest} data-tone={tone} className={classNames(styles.text, className)} />;
}
