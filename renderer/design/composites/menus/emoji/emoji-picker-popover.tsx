import { Popover } from "@base-ui/react/popover";
import type { ReactElement } from "react";
import { unlessEscapeWasUsed } from "@/renderer/design/composites/events/escape-key";
import {
  type PopoverFocus,
  type PopoverPlacement,
  PopoverPopup,
} from "@/renderer/design/composites/menus/popover-popup";
import { ShortcutScope } from "@/renderer/design/foundation/shortcuts/shortcut-scope";
import { type EmojiChoice, EmojiPicker } from "./emoji-picker";

type Props = EmojiChoice &
  PopoverPlacement &
  PopoverFocus &
  Readonly<{
    label: string;
    open: boolean;
    onOpenChange(open: boolean): void;
    /** What it hangs on, where that isn't a trigger of its own. */
    anchor?: Popover.Positioner.Props["anchor"];
    trigger?: ReactElement;
  }>;

export function EmojiPickerPopover({
  label,
  open,
  onOpenChange,
  trigger,
  value,
  onValueChange,
  ...popup
}: Props) {
  const pick = (emoji: string | undefined) => {
    onValueChange(emoji);
    onOpenChange(false);
  };
  return (
    <Popover.Root open={open} onOpenChange={unlessEscapeWasUsed((next) => onOpenChange(next))}>
      {trigger && <Popover.Trigger render={trigger} />}
      <PopoverPopup aria-label={label} {...popup}>
        <ShortcutScope open={open}>
          <EmojiPicker value={value} onValueChange={pick} />
        </ShortcutScope>
      </PopoverPopup>
    </Popover.Root>
  );
}
