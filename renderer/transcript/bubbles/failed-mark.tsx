/*
 * Draws the failure icon in a collapsing wrapper, as a retry button where `onRetry` is given and
 * bare otherwise.
 */
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { FailedIcon } from "@/renderer/design/foundation/icons/failed-icon";
import { useCollapse } from "@/renderer/design/foundation/motion/use-collapse";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./failed-mark.module.css";

/** Stands beside a send that failed. For the pointer only: its caption says and offers the same to everyone. */
export function FailedMark({ isShown, onRetry }: Readonly<{ isShown: boolean; onRetry?(): void }>) {
  // The icon hangs on `held`, not on `isShown`, so it can outlast the flag while the mark fades.
  // `inert` follows the flag at once.
  const { held, ...collapseProps } = useCollapse(isShown, "opacity");
  const icon = <FailedIcon size={20} className={styles.icon} />;
  // Hidden from assistive technology, the button must not take the focus either: it is out of the
  // tab order, and `preventDefault` on mouse down keeps a click from focusing it.
  return (
    <div
      {...collapseProps}
      aria-hidden="true"
      inert={!isShown}
      data-shown={isShown || undefined}
      className={styles.mark}
    >
      {held &&
        (onRetry ? (
          <IconButton
            label={rendererCopy["chat.message.action.retry"]}
            size="compact"
            tabIndex={-1}
            onMouseDown={(event) => event.preventDefault()}
            onClick={() => onRetry()}
          >
            {icon}
          </IconButton>
        ) : (
          icon
        ))}
    </div>
  );
}
