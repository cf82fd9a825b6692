import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./row.module.css";

type Props = Readonly<{
  /** A sentence of the client's runs as the page does, whatever name it begins with. */
  isOurs?: boolean;
  className?: string;
  children: string;
}>;

/** One line that starts where the layout's lines start, and runs and is cut in the direction of its own script. */
export function RowLine({ isOurs = false, className, children }: Props) {
  return (
    <span className={classNames(styles.line, className)}>
      <span dir={isOurs ? undefined : "auto"}>{children}</span>
    </span>
  );
}
