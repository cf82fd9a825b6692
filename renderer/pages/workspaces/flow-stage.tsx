import type { ReactNode, Ref } from "react";
import styles from "./flow-stage.module.css";

type Props = Readonly<{ ref?: Ref<HTMLDivElement>; children: ReactNode }>;

/** Gives a flow of steps the room of a dialog or a pane, as it otherwise has that of the window. */
export function FlowStage({ ref, children }: Props) {
  return (
    <div ref={ref} tabIndex={-1} className={styles.stage}>
      {children}
    </div>
  );
}
