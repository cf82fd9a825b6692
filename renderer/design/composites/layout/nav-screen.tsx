import type { ReactNode } from "react";
import { NavStack } from "@/renderer/design/composites/dialogs/nav-stack";
import { useNavStackModel } from "@/renderer/design/composites/dialogs/use-nav-stack-model";
import {
  FailurePlaceContext,
  useFailurePlace,
} from "@/renderer/design/foundation/notices/use-unseen-failure";
import { NavPane } from "./nav-pane";
import styles from "./nav-screen.module.css";

/** A `NavRail`, and beside it the panes of its sections. */
export function NavScreen({ children }: Readonly<{ children: ReactNode }>) {
  return <div className={styles.screen}>{children}</div>;
}

/** A `NavPane` whose content opens pages of its own. */
export function NavStackPane({
  hidden = false,
  children,
}: Readonly<{ hidden?: boolean; children?: ReactNode }>) {
  const stack = useNavStackModel({ isColumn: true });
  const place = useFailurePlace(hidden);
  return (
    <div className={styles.pages} hidden={hidden}>
      <FailurePlaceContext value={place}>
        {/* With a title, even an empty one, the bar stands there from the start, and no page that opens moves the pane. */}
        <NavStack stack={stack} shown={!hidden} title="">
          <NavPane underBar>{children}</NavPane>
        </NavStack>
      </FailurePlaceContext>
    </div>
  );
}
