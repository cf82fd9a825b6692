import { Popover } from "@base-ui/react/popover";
import { useRef } from "react";
import { unlessFocusMovedOn } from "@/renderer/design/foundation/overlays/final-focus";
import { usePortalContainer } from "@/renderer/design/foundation/overlays/portal-container";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { POPUP_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { FieldFocus } from "./field-focus";
import { POPUP_GAP_PX } from "./popup-placement";

export type PopoverPlacement = Pick<Popover.Positioner.Props, "side" | "align" | "disableAnchorTracking">;
export type PopoverFocus = Pick<Popover.Popup.Props, "finalFocus">;

type Props = PopoverPlacement &
  Pick<Popover.Positioner.Props, "anchor"> &
  Omit<Popover.Popup.Props, "ref" | "className"> &
  Readonly<{ className?: string }>;

/** The surface of every popover. */
export function PopoverPopup(props: Props) {
  const {
    anchor,
    side = "bottom",
    align = "center",
    disableAnchorTracking,
    className,
    finalFocus,
    ...rest
  } = props;
  const popup = useRef<HTMLDivElement>(null);
  return (
    <Popover.Portal container={usePortalContainer()}>
      <Popover.Backdrop className={POPUP_STYLES.underlay} />
      <Popover.Positioner
        className={POPUP_STYLES.positioner}
        anchor={anchor}
        side={side}
        align={align}
        sideOffset={POPUP_GAP_PX}
        disableAnchorTracking={disableAnchorTracking}
      >
        <Popover.Popup
          {...rest}
          ref={popup}
          className={classNames(POPUP_STYLES.surface, className)}
          finalFocus={unlessFocusMovedOn(popup, finalFocus)}
        />
      </Popover.Positioner>
      <FieldFocus popup={popup} />
    </Popover.Portal>
  );
}
