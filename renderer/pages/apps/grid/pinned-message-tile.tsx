/*
 * Draws a pinned message as a tile with the pin's cover in it. A click on the card and the first
 * menu item call the same open with the same target, and differ just in the second argument:
 * "home" or "message". The other menu items are for its pin on Home.
 */
import type { ComponentProps } from "react";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { ChatIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { type HomeMessagePin, useMessagePins } from "@/renderer/transcript/pins/message-pins";
import { PinCover } from "@/renderer/transcript/pins/pin-cover";
import { PinDestinationItems } from "@/renderer/transcript/pins/pin-items";
import { pinTitle } from "@/renderer/transcript/pins/pinned-cards";
import { HomeTile } from "./home-tile";

type Props = Readonly<{ pin: HomeMessagePin }> & Pick<ComponentProps<typeof HomeTile>, "side" | "handle">;

/** A message that the person has pinned to Home. */
export function PinnedMessageTile({ pin: { threadId, message }, ...place }: Props) {
  // May be missing; the tile is still drawn then, but opening it does nothing.
  const pins = useMessagePins();
  const title = pinTitle(message);
  const { messageId, cardId } = message;
  // "as const" keeps the kind a literal, where it would otherwise widen to string.
  const target = { kind: "message", threadId, messageId, cardId } as const;
  return (
    <HomeTile
      {...place}
      title={title}
      onOpen={() => pins?.open(target, "home")}
      menu={
        <>
          <MenuItem icon={<ChatIcon />} onClick={() => pins?.open(target, "message")}>
            {rendererCopy["widget.pinned_message.show"]}
          </MenuItem>
          <PinDestinationItems target={target} destination="home" />
        </>
      }
    >
      <PinCover pin={message} />
    </HomeTile>
  );
}
