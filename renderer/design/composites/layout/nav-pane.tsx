import type { ReactNode } from "react";
import { DialogErrorBoundary } from "@/renderer/design/composites/dialogs/dialog-error-boundary";
import { keyboardScrolling } from "@/renderer/design/composites/dialogs/keyboard-scrolling";
import {
  FailurePlaceContext,
  useFailurePlace,
} from "@/renderer/design/foundation/notices/use-unseen-failure";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS, SCROLL_FADE_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./nav-pane.module.css";

type Props = Readonly<{
  /** A hidden pane stays mounted, and keeps its state. */
  hidden?: boolean;
  /** The pane has a bar of its own, and starts at the very top. */
  underBar?: boolean;
  children?: ReactNode;
}>;

/** The content of one section, beside a `NavRail` in a flex row. */
export function NavPane({ hidden = false, underBar, children }: Props) {
  const place = useFailurePlace(hidden);
  return (
    <div
      ref={keyboardScrolling}
      className={classNames(SCROLL_FADE_STYLES.vertical, FOCUS_RINGS.inside, styles.pane)}
      hidden={hidden}
      data-under-bar={underBar || undefined}
    >
      <div className={styles.column}>
        <FailurePlaceContext value={place}>
          <DialogErrorBoundary>{children}</DialogErrorBoundary>
        </FailurePlaceContext>
      </div>
    </div>
  );
}
