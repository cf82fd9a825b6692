import { type ReactNode, useState } from "react";
import { useHasBeenTrue } from "@/renderer/design/foundation/hooks/use-has-been-true";
import styles from "./arrival.module.css";

type Props = Readonly<{
  /** Names what shows. */
  state: string;
  children?: ReactNode;
}>;

/** Fades in what takes the place of something else, such as a spinner. What was there from the start just shows. */
export function Arrival({ state, children }: Props) {
  const [first] = useState(state);
  const hasChanged = useHasBeenTrue(state !== first);
  return (
    <div key={state} className={styles.content} data-entering={hasChanged || undefined}>
      {children}
    </div>
  );
}
