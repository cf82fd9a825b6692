import { Tooltip as BaseTooltip } from "@base-ui/react/tooltip";
import type { ReactElement, ReactNode } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { POPUP_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { DELAYS, SPACING } from "@/renderer/design/foundation/tokens/tokens";
import { usePortalContainer } from "./portal-container";
import styles from "./tooltip.module.css";

export type TooltipSide = "top" | "bottom" | "inline-start" | "inline-end";

type Props = Readonly<{
  label: ReactNode;
  /** As shown, such as "⌘B". */
  shortcut?: string;
  side?: TooltipSide;
  disabled?: boolean;
  /** The trigger. It passes its props and ref on to its element, and has an accessible name of its own. */
  children: ReactElement<{ id?: string }>;
}>;

const GAP_PX = 6;
const STAYS_WARM_MS = 300;

export function Tooltip({ label, shortcut, side = "top", disabled = false, children }: Props) {
  const container = usePortalContainer();
  return (
    <BaseTooltip.Root disabled={disabled} disableHoverablePopup>
      <BaseTooltip.Trigger id={children.props.id} delay={DELAYS.tooltip} render={children} />
      <BaseTooltip.Portal container={container}>
        <BaseTooltip.Positioner
          side={side}
          sideOffset={GAP_PX}
          collisionPadding={SPACING.xs}
          className={classNames(POPUP_STYLES.positioner, styles.positioner)}
        >
          <BaseTooltip.Popup role="tooltip" className={classNames(POPUP_STYLES.surface, styles.tooltip)}>
            {label}
            {shortcut && (
              <kbd dir="ltr" className={styles.shortcut}>
                {shortcut}
              </kbd>
            )}
          </BaseTooltip.Popup>
        </BaseTooltip.Positioner>
      </BaseTooltip.Portal>
    </BaseTooltip.Root>
  );
}

/** Once one tooltip inside has opened, its neighbours open without the wait. */
export function TooltipGroup({ children }: Readonly<{ children: ReactNode }>) {
  return (
    <BaseTooltip.Provider delay={DELAYS.tooltip} timeout={STAYS_WARM_MS}>
      {children}
    </BaseTooltip.Provider>
  );
}
