import { type ComponentProps, useState } from "react";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { useHasBeenTrue } from "@/renderer/design/foundation/hooks/use-has-been-true";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import styles from "./lazy-reveal.module.css";

/** A `Reveal` in height that costs nothing until it first opens, which on most rows is never. */
export function LazyReveal({ className, ...rest }: Omit<ComponentProps<typeof Reveal>, "inline">) {
  const [opensLate] = useState(!rest.open);
  const isWanted = useHasBeenTrue(rest.open);
  return isWanted && <Reveal {...rest} className={classNames(opensLate && styles.late, className)} />;
}
