import { use } from "react";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { PinIcon, UnpinIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { ThreadPinToggleContext } from "./thread-pin-toggle";

type Props = Readonly<{ messageId: string | undefined; cardId: string | undefined }>;

/** Pins a card of a message, or unpins it. Nothing where the viewer may not. */
export function PinMenuItem({ messageId, cardId }: Props) {
  const pins = use(ThreadPinToggleContext);
  const track = useTrackAction();
  if (!pins || !messageId || !cardId) return null;
  const isPinned = pins.isPinned(messageId, cardId);
  return (
    <MenuItem
      icon={isPinned ? <UnpinIcon /> : <PinIcon />}
      disabled={pins.isChanging}
      onClick={track(isPinned ? "unpin_item" : "pin_item", () => pins.toggle(messageId, cardId))}
    >
      {rendererCopy[isPinned ? "chat.message.menu.unpin" : "chat.message.menu.pin"]}
    </MenuItem>
  );
}
