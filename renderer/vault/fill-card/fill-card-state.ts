import type { SummaryStatus } from "@/renderer/cards/kit/tool-summary-card";
import type { ToolDecision } from "@/renderer/chat/model/content-block";
import type { WalletFill } from "@/renderer/chat/model/receipts";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { paymentCardLabel } from "@/renderer/transcript/notices/payment-card-label";
import type { WalletFillRequest } from "@/renderer/vault/items/fill-request";
import { walletRequestTitle } from "@/renderer/vault/items/item-texts";
import type { WalletItem } from "@/renderer/vault/items/wallet-item";
import { FILL_KIND_ENTRIES, type FillKindEntry, fillRequestKind } from "./fill-kinds";
import type { FillMessage } from "./fill-receipts";

/** What the chat knows of the person's answer. */
export type FillContinuation = Readonly<{
  receipt: WalletFill;
  /** Delivers it again. Only for one that the service hasn't confirmed. */
  retry?(): Promise<void>;
}>;

/** An answer that was given on this card. A reset has no item. */
export type SavedFill = FillMessage & Readonly<{ item?: WalletItem }>;

export type FillCardState = Readonly<{
  /** The viewer is whom the assistant asks. */
  owner: boolean;
  /** The request is answered. */
  completed: boolean;
  /** Nobody knows whether the values arrived, so no others are taken. */
  uncertain: boolean;
  /** The viewer can still answer. */
  active: boolean;
  receipt: WalletFill | undefined;
  title: string;
  /** Of the item. */
  handle: string;
  /** Rather than values, the assistant got the wish for a new password. */
  resetRequested: boolean;
  /** The answer waits to be delivered again. */
  outboxRetry: boolean;
  /** Answered on this card, and the chat has no message of it. */
  unsent: boolean;
  entry: FillKindEntry;
}>;

type Known = Readonly<{
  request: WalletFillRequest;
  viewerId: string;
  decision: ToolDecision | undefined;
  continuation: FillContinuation | undefined;
  saved: SavedFill | undefined;
  uncertain: boolean;
}>;

export function fillCardState(known: Known): FillCardState {
  const { request, viewerId, continuation, saved, uncertain } = known;
  const owner = request.ownerId !== "" && request.ownerId === viewerId;
  const outcome = known.decision?.userId === request.ownerId ? known.decision.outcome : undefined;
  const isDecided = outcome === "saved" || outcome === "reset_requested";
  const completed = saved !== undefined || (owner && continuation !== undefined) || isDecided;
  const active = owner && !completed;
  const receipt = saved?.receipt ?? (owner ? continuation?.receipt : undefined);
  const label = saved?.item?.label || (receipt ?? request).label;
  return {
    ...{ owner, completed, uncertain, active, receipt },
    title: walletRequestTitle({ ...request, label }, owner),
    handle: receipt?.handle ?? request.handle,
    resetRequested: (receipt?.kind ?? outcome) === "reset_requested",
    outboxRetry: continuation?.retry !== undefined,
    unsent: saved !== undefined && continuation === undefined,
    entry: FILL_KIND_ENTRIES[fillRequestKind(request)],
  };
}

export type FillCardView = Readonly<{
  heading: string;
  detail: string;
  /** Which of the two are the client's own words. The other names what is in the vault. */
  own: "heading" | "detail";
  confirmed: Confirmed;
  /** The card opens the item. */
  opens: boolean;
  status?: SummaryStatus;
  action?: "add" | "retry";
}>;

/** Whether a check tells of a saved answer. It draws itself unless it is "still". */
export type Confirmed = boolean | "still";

type Surroundings = Readonly<{
  /** This computer can open the vault. */
  available: boolean;
  check: Confirmed;
  /** What the card's last task ended with. */
  failure: string | undefined;
}>;

const NOT_SENT = rendererCopy["chat.tool.wallet.confirmation_not_sent"];

export function fillCardView(state: FillCardState, surroundings: Surroundings): FillCardView {
  const { completed, owner, outboxRetry, unsent } = state;
  const { failure } = surroundings;
  const retries = outboxRetry || (unsent && failure === NOT_SENT);
  const failureText = retries ? (failure ?? NOT_SENT) : completed ? undefined : failure;
  const { status, action, ...view } =
    owner && completed ? savedView(state, surroundings, retries) : openView(state, surroundings);
  return {
    ...view,
    status: failureText ? { tone: "failure", text: failureText } : status,
    action: retries ? "retry" : action,
  };
}

function savedView(state: FillCardState, { check }: Surroundings, retries: boolean): FillCardView {
  const { entry, resetRequested } = state;
  return {
    heading: resetRequested ? rendererCopy["vault.reset_requested"] : entry.savedHeading,
    detail: savedDetail(state),
    own: "heading",
    confirmed: !entry.hasArtwork && check,
    opens: !retries,
  };
}

function savedDetail({ receipt, title, entry }: FillCardState): string {
  const card = entry.hasArtwork && paymentCardLabel(receipt?.card_brand, receipt?.card_last4);
  const account = receipt?.account === title ? undefined : receipt?.account;
  return card || [title, account].filter(Boolean).join(" · ");
}

function openView({ owner, title, uncertain }: FillCardState, { available }: Surroundings): FillCardView {
  const view = { heading: title, own: "detail", confirmed: false, opens: false } as const;
  if (!owner) return { ...view, detail: rendererCopy["chat.tool.wallet.not_owner"] };
  return {
    ...view,
    detail: rendererCopy["chat.tool.wallet.subtitle"],
    status: waitingStatus(uncertain, available),
    action: available && !uncertain ? "add" : undefined,
  };
}

function waitingStatus(uncertain: boolean, available: boolean): SummaryStatus | undefined {
  if (uncertain) return { tone: "caution", text: rendererCopy["chat.message.unconfirmed"] };
  return available ? undefined : { tone: "quiet", text: rendererCopy["wallet.unavailable"] };
}
