import { type CSSProperties, type ReactNode, useRef } from "react";
import { ContextMenu } from "@/renderer/design/composites/menus/context-menu";
import { MenuGroup, MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { ReplyIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useMessagePins } from "@/renderer/transcript/pins/message-pins";
import { MessagePinItems } from "@/renderer/transcript/pins/pin-items";
import { useRequestedCard } from "@/renderer/transcript/pins/use-requested-card";
import type { CardQuote } from "@/renderer/transcript/tools/tool-card";

type Props = Readonly<{
  /** The context's. Missing where nobody can reply. */
  reply?(quote: CardQuote): void;
  /** The card, or one of its items. */
  quote: CardQuote;
  /** By which it is pinned, where the quote also names what the person has picked in it. */
  cardId?: string;
  style?: CSSProperties;
  children: ReactNode;
}>;

/** Replies to a card or one of its items, and pins it. */
export function CardContextMenu({ reply, quote, cardId = quote.cardId, style, children }: Props) {
  const { messageId } = quote;
  const pins = useMessagePins();
  const track = useTrackAction();
  const element = useRef<HTMLDivElement>(null);
  useRequestedCard({ messageId, cardId }, element);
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
          <MessagePinItems {...{ messageId, cardId }} />
        </>
      }
    >
      <div ref={element} style={style}>
        {children}
      </div>
    </ContextMenu>
  );
}
