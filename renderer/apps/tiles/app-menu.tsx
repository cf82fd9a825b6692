/*
 * Builds the entries of an app's menu from the callbacks it is given, and holds no state. Pinning
 * comes first and is there in either form: a single toggle when the caller passes `pin`, otherwise
 * the items of `PinDestinationItems`. The rest follow as pop out, move and delete, each handing
 * the app back to its callback.
 */
import type { AppRecord } from "@/renderer/apps/records/app-record";
import { canMoveApp } from "@/renderer/apps/records/app-state";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import {
  BrowserIcon,
  DeleteIcon,
  MoveIcon,
  PinIcon,
  UnpinIcon,
} from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { PinDestinationItems } from "@/renderer/transcript/pins/pin-items";

/** An entry without its callback is left out. */
export type AppMenuProps = Readonly<{
  app: AppRecord;
  /**
   * Greyed out while the app is being moved or while its own operation is running.
   */
  onDelete?(app: AppRecord): void;
  /**
   * Greyed out during a move, and for an app that `canMoveApp` turns down.
   */
  onMove?(app: AppRecord): void;
  /** It is on its way to another chat. */
  isMoving?: boolean;
  onPopOut?(app: AppRecord): void;
  /** For a screen that says itself what came of it. The others leave it to the window's pins. */
  pin?: Readonly<{ isPinned: boolean; toggle(app: AppRecord): void }>;
}>;

/**
 * Pop out, move and delete are wrapped in `track`, and the `pin` toggle is called directly. A
 * disabled entry stays in its place, so the menu keeps its length while an app is busy.
 */
export function AppMenu({ app, pin, onPopOut, onMove, onDelete, isMoving = false }: AppMenuProps) {
  const track = useTrackAction();
  return (
    <>
      {pin ? (
        <MenuItem icon={pin.isPinned ? <UnpinIcon /> : <PinIcon />} onClick={() => pin.toggle(app)}>
          {rendererCopy[pin.isPinned ? "widget.home.remove" : "widget.home.add"]}
        </MenuItem>
      ) : (
        <PinDestinationItems target={{ kind: "app", app }} />
      )}
      {onPopOut && (
        <MenuItem icon={<BrowserIcon />} onClick={track("app_pop_out", () => onPopOut(app))}>
          {rendererCopy["widget.show_on_desktop"]}
        </MenuItem>
      )}
      {onMove && (
        <MenuItem
          icon={<MoveIcon />}
          disabled={isMoving || !canMoveApp(app)}
          onClick={track("app_move", () => onMove(app))}
        >
          {rendererCopy["widget.move.action"]}
        </MenuItem>
      )}
      {onDelete && (
        <MenuItem
          destructive
          icon={<DeleteIcon />}
          disabled={isMoving || app.operation?.status === "running"}
          onClick={track("app_delete", () => onDelete(app))}
        >
          {rendererCopy["widget.delete.action"]}
        </MenuItem>
      )}
    </>
  );
}
