import { useState } from "react";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { EmojiPickerPopover } from "@/renderer/design/composites/menus/emoji/emoji-picker-popover";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { AddReactionIcon } from "@/renderer/design/foundation/icons/icons";
import { CallControlButton } from "./call-control-button";

type Props = Readonly<{
  call: Pick<GroupCallController, "react">;
  disabled: boolean;
  onReact: ((emoji: string) => void) | undefined;
}>;

export function ReactionControl({ call, disabled, onReact }: Props) {
  const track = useTrackAction();
  const [isOpen, setOpen] = useState(false);
  const change = (opens: boolean) => {
    if (opens) track("call_reactions_open")();
    setOpen(opens);
  };
  const react = track("call_react", (emoji: string) => {
    onReact?.(emoji);
    call.react(emoji);
  });
  return (
    <EmojiPickerPopover
      label={GROUP_CALL_COPY.react}
      side="top"
      open={isOpen}
      onOpenChange={change}
      value={undefined}
      onValueChange={(emoji) => emoji && react(emoji)}
      trigger={
        <CallControlButton label={GROUP_CALL_COPY.react} disabled={disabled}>
          <AddReactionIcon size={20} />
        </CallControlButton>
      }
    />
  );
}
