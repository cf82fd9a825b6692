import { type ComponentProps, createContext, use } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./option-group.module.css";

type Level = 2 | 3;

/** The level of sections that don't say theirs: 2 right under a page's main heading. */
export const SectionLevelContext = createContext<Level>(3);

type Props = ComponentProps<"h3"> & Readonly<{ level?: Level }>;

export function SectionHeading({ level, className, ...rest }: Props) {
  const levelAround = use(SectionLevelContext);
  const Heading = (level ?? levelAround) === 2 ? "h2" : "h3";
  return <Heading {...rest} className={classNames(styles.heading, className)} />;
}
