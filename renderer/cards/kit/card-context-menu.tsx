import type { CSSProperties, ReactNode } from "react";
import { ContextMenu } from "@/renderer/design/composites/menus/context-menu";
import { MenuGroup, MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { ReplyIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useMessagePins } from "@/renderer/transcript/pins/message-pins";
import { MessagePinItems } from "@/renderer/transcript/pins/pin-items";
import type { CardQuote } from "@/renderer/transcript/tools/tool-card";

type Props = Readonly<{
  /** The context's. Missing where nobody can reply. */
  reply?(quote: CardQuote): void;
  /** The card, or one of its items. */
  quote: CardQuote;
  style?: CSSProperties;
  children: ReactNode;
}>;

/** Replies to a card or one of its items, and pins it. */
export function CardContextMenu({ reply, quote, style, children }: Props) {
  const pins = useMessagePins();
  const track = useTrackAction();
  return (
    <ContextMenu
      disabled={!reply && !pins}
      menu={
        <>
          {reply && (
            <MenuGroup>
              <MenuItem icon={<ReplyIcon size={16} />} onClick={track("message_reply", () => reply(quote))}>
                {rendererCopy["chat.message.menu.reply"]}
              </MenuItem>
            </MenuGroup>
          )}
          <MessagePinItems messageId={quote.messageId} cardId={quote.cardId} />
        </>
      }
    >
      <div style={style}>{children}</div>
    </ContextMenu>
  );
}
