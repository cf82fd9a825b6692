/*
 * Turns a draft into the JSON body of a send, under the service's field names. `encodeMessageBody`
 * puts the parts together from small encoders and checks the two receipts against their schemas.
 * It adds no time or random value, so the same arguments give an equal body. The client id comes
 * from the caller; for a connector registration, `connectorClientId` derives one from its content.
 */
import * as z from "zod/mini";
import type { Gif } from "@/renderer/chat/model/content-block";
import type { PageContext, SendDraft } from "@/renderer/chat/model/draft";
import type { ConnectorRegistration, WalletFill } from "@/renderer/chat/model/receipts";
import { sha256Hex } from "@/renderer/platform/sha256-hex";
import { connectorRegistrationSchema, walletFillSchema } from "./receipt-schemas";

/** Plain JSON, so that the outbox can store it and send the very same body again. */
export type MessageBody = Readonly<{
  client_id: string;
  blocks: readonly BodyBlock[];
  attachment_ids: readonly string[];
  source: "typed" | "voice";
  reply_to?: CardReference;
  card_selection?: CardReference;
  idea?: Readonly<{ set_id: string; idea_id: string }>;
  pasted_link_preview?: Readonly<{ url: string; title: string; image: string; icon?: string }>;
  wallet_fill?: WalletFill;
  connector_registration?: ConnectorRegistration;
  page_context?: WirePageContext;
}>;

export type WirePageContext = Readonly<{ open_app_id?: string; visible_app_ids: readonly string[] }>;

type CardReference = Readonly<{ message_id: string; card_id?: string }>;
/**
 * A gif's fields go out under their own names, being single words; the pasted text's count has to
 * be renamed.
 */
type BodyBlock = Readonly<
  | { type: "text"; text: string }
  | { type: "pasted_text"; text: string; preview: string; word_count: number }
  | ({ type: "gif" } & Gif)
>;

/** Throws when a wallet receipt or a connector registration breaks its limits. */
export function encodeMessageBody(
  clientId: string,
  draft: SendDraft,
  pageContext?: PageContext,
): MessageBody {
  const { replyTo, cardSelection, idea, pastedLinkPreview: link, walletFill, connectorRegistration } = draft;
  // Spreading an absent part adds no key at all, so a body equals its copy after a trip through
  // JSON. The receipts go out as their schemas return them, not as the draft holds them.
  return {
    client_id: clientId,
    blocks: encodeBlocks(draft),
    attachment_ids: draft.attachments.map(({ id }) => id),
    source: draft.source ?? "typed",
    ...(replyTo && { reply_to: encodeCardReference(replyTo) }),
    ...(cardSelection && { card_selection: encodeCardReference(cardSelection) }),
    ...(idea && { idea: { set_id: idea.setId, idea_id: idea.ideaId } }),
    ...(link && {
      pasted_link_preview: {
        url: link.url,
        title: link.title,
        image: link.image,
        ...(link.icon && { icon: link.icon }),
      },
    }),
    ...(walletFill && { wallet_fill: z.parse(walletFillSchema, walletFill) }),
    ...(connectorRegistration && {
      connector_registration: z.parse(connectorRegistrationSchema, connectorRegistration),
    }),
    ...(pageContext && { page_context: encodePageContext(pageContext) }),
  };
}

export function encodePageContext({ openAppId, visibleAppIds }: PageContext): WirePageContext {
  // An empty `openAppId` is left out like a missing one, while the list of visible apps is sent
  // even when empty.
  return { ...(openAppId && { open_app_id: openAppId }), visible_app_ids: visibleAppIds };
}

/** The same on every device and in every window, so that one registration is one message however often it is sent. */
export async function connectorClientId({ provider, tool_call_id }: ConnectorRegistration): Promise<string> {
  // For provider "gmail" and call "call_1" the hashed text is "gmail:call_1". Changing that form
  // would give a registration sent again a second id.
  return `connector-register:${await sha256Hex(`${provider}:${tool_call_id}`)}`;
}

/**
 * The order is part of the message: pasted texts, then the typed text, then the gif.
 */
function encodeBlocks({ pastedTexts, text, gif }: SendDraft): BodyBlock[] {
  const blocks = pastedTexts.map(
    (pasted): BodyBlock => ({
      type: "pasted_text",
      text: pasted.text,
      preview: pasted.preview,
      word_count: pasted.wordCount,
    }),
  );
  // Trimming just decides whether there is a block; " Hi " is sent with its spaces.
  if (text.trim() !== "") blocks.push({ type: "text", text });
  if (gif) {
    // A picker's record carries more than the service takes.
    const { provider, id, width, height, title } = gif;
    blocks.push({ type: "gif", provider, id, width, height, ...(title && { title }) });
  }
  return blocks;
}

function encodeCardReference({
  messageId,
  cardId,
}: Readonly<{ messageId: string; cardId?: string }>): CardReference {
  // Picks two fields by name, so a reply's local kind and preview stay behind.
  return { message_id: messageId, ...(cardId && { card_id: cardId }) };
}
