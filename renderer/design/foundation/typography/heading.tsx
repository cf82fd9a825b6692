import type { ComponentProps } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./typography.module.css";

/** The page's one main heading. */
export function Heading({ className, ...rest }: ComponentProps<"h1">) {
  return <h1 {...rest} className={classNames(styles.heading, className)} />;
}
