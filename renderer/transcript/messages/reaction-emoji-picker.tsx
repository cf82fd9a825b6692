import type { ComponentProps } from "react";
import type { EmojiPickerPopover } from "@/renderer/design/composites/menus/emoji/emoji-picker-popover";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { onDemand } from "@/renderer/platform/on-demand";

const emojiPicker = onDemand(() => import("@/renderer/design/composites/menus/emoji/emoji-picker-popover"));

/** The picker of all emoji. Its code loads when it first opens. It stays under the hand when news moves the message. */
export function ReactionEmojiPicker(props: Omit<ComponentProps<typeof EmojiPickerPopover>, "trigger">) {
  const loaded = useOpenedOnDemand(emojiPicker, props.open, () => props.onOpenChange(false), {
    startsAtField: true,
  });
  return loaded && <loaded.EmojiPickerPopover disableAnchorTracking {...props} />;
}
