/*
 * Says that an e-mail failed and offers one button, which puts a ready-made request into the chat
 * as an answer to the quoted card. Once its outcome is "sent", a pill takes the button's place, so
 * this card can't ask twice; any other outcome leaves the button there for another try.
 */
import { StatusPill } from "@/renderer/cards/kit/status-pill";
import { useCardRequest } from "@/renderer/cards/kit/use-card-request";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { AlertIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { CardQuote, ToolCardContext } from "@/renderer/transcript/tools/tool-card";

type Props = Readonly<{ context: ToolCardContext; quote: CardQuote }>;

/** An e-mail that didn't go out. The assistant can be asked for a new draft. */
export function EmailRetryRequest({ context, quote }: Props) {
  const retry = useCardRequest(context, rendererCopy["chat.email.retry_request"], quote);
  return (
    <>
      <StatusPill tone="failure" icon={<AlertIcon size={12} />}>
        {rendererCopy["chat.email.failed"]}
      </StatusPill>
      {retry.outcome === "sent" ? (
        <StatusPill>{rendererCopy["chat.email.review_requested"]}</StatusPill>
      ) : (
        <Button size="small" variant="secondary" loading={retry.sending} onClick={() => void retry.request()}>
          {rendererCopy["common.action.retry"]}
        </Button>
      )}
    </>
  );
}
