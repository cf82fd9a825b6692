import type { ComponentProps } from "react";
import type { EmojiPickerPopover } from "@/renderer/design/composites/menus/emoji/emoji-picker-popover";
import { useLoadedWhenWanted } from "@/renderer/design/foundation/hooks/use-loaded-when-wanted";

const loadPopover = () => import("@/renderer/design/composites/menus/emoji/emoji-picker-popover");

/** The picker of all emoji. Its code loads when it first opens. */
export function ReactionEmojiPicker(props: Omit<ComponentProps<typeof EmojiPickerPopover>, "trigger">) {
  const loaded = useLoadedWhenWanted(loadPopover, props.open, () => props.onOpenChange(false));
  return loaded && <loaded.EmojiPickerPopover {...props} />;
}
