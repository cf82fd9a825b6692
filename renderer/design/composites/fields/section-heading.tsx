import type { ComponentProps } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./option-group.module.css";

type Props = ComponentProps<"h3"> & Readonly<{ level?: 2 | 3 }>;

export function SectionHeading({ level = 3, className, ...rest }: Props) {
  const Heading = level === 2 ? "h2" : "h3";
  return <Heading {...rest} className={classNames(styles.heading, className)} />;
}
