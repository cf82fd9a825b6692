/*
 * Turns an approval, a status and the current time into what a purchase card says.
 * `purchaseCardView` settles the flags first, lets an override replace the ordinary label, then
 * passes both to `describeStatusLine` for the line's kind. The checks run in order of precedence,
 * so moving one changes which state wins. Time comes in as `now`, so a deadline takes effect only
 * when the caller computes the view again. `purchasePrice` stands apart and picks the amount to
 * show.
 */
import { formatMinorAmount } from "@/renderer/cards/kit/format-amount";
import type { ToolPhase } from "@/renderer/chat/model/content-block";
import { dayFormat, formatDurationBetween } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { PurchaseApproval, PurchaseRequest } from "./purchase-request";

type Known = Readonly<{
  approval: PurchaseApproval;
  status: string | undefined;
  /**
   * While this is false, `expired` and `failed` stay false, whatever the status and the clock say.
   */
  ready: boolean;
  toolPhase: ToolPhase;
  /**
   * In milliseconds, on the same scale as `expiresAt` and `delayedAt`, which are compared with it
   * directly.
   */
  now: number;
  canApprove: boolean;
  canSend: boolean;
  updateOutcome: "sent" | "failed" | undefined;
}>;

export type PurchaseView = Readonly<{
  delayed: boolean;
  expired: boolean;
  failed: boolean;
  /** Until when the offer holds. */
  due: string | undefined;
  /** The assistant can be asked for an offer that holds again. */
  canUpdate: boolean;
  /** Where the owner has to approve it as well. */
  providerApproval: PurchaseApproval["providerApproval"];
  /** It is for the person to confirm, or was. */
  confirms: boolean;
  label: string;
  line: PurchaseLine | undefined;
}>;

export type PurchaseLine = Readonly<{
  kind: "time" | "busy" | "done" | "cancelled" | "approved" | "alert";
  text: string;
  detail?: string;
  /**
   * Set on alerts alone, to tell a failed purchase from one that is unknown or unavailable.
   */
  failure?: boolean;
}>;

const MINUTE_MS = 60_000;
const DAY_MS = 24 * 60 * MINUTE_MS;

/** Where a purchase stands, and what the viewer can do about it. */
export function purchaseCardView(known: Known): PurchaseView {
  const { approval, status, ready, now, canApprove, canSend, updateOutcome } = known;
  const isRequested = updateOutcome === "sent";
  const expired = ready && isPurchaseExpired(approval, status, now);
  const failed = ready && status === "failed";
  const due = canApprove && approval.expiresAt ? dueText(approval.expiresAt, now) : undefined;
  // A request that was sent closes this off, while one that failed leaves it open for another try.
  const canUpdate = canSend && (expired || failed) && !isRequested && approval.isOwn;

  // An override hides the provider's approval and the delay as well, so the card doesn't show two
  // states at once.
  const override = overridingLabel(isRequested, expired, failed);
  const providerApproval = override ? undefined : approval.providerApproval;
  const delayed = !override && approval.delayedAt !== undefined && now >= approval.delayedAt;
  const label =
    override ??
    (delayed
      ? rendererCopy["chat.purchase.delayed"]
      : purchaseStatusLabel(approval, status, ready, known.toolPhase));
  // A ready offer without a status needs no status line until it expires or an update has been
  // requested.
  const isShown = !ready || status !== undefined || expired || isRequested;
  // A deadline takes the line before any status does. `confirms` is left for the cases where
  // neither an update nor the provider is the way on.
  return {
    delayed,
    expired,
    failed,
    due,
    canUpdate,
    providerApproval,
    confirms: !canUpdate && !providerApproval,
    label,
    line: due
      ? { kind: "time", text: due }
      : isShown
        ? describeStatusLine({ ...known, label, expired, isRequested, delayed })
        : undefined,
  };
}

export function isPurchaseExpired(
  { phase, expiresAt }: PurchaseApproval,
  status: string | undefined,
  now: number,
): boolean {
  // Time can end an offer only while it is undecided, or approved but still waiting. A purchased
  // one stays purchased after its deadline. The deadline itself counts as past: with `expiresAt`
  // 1000, a `now` of 1000 has expired.
  const isOpen = status === undefined || (status === "approved" && phase === "waiting");
  return phase === "expired" || (isOpen && expiresAt !== undefined && now >= expiresAt);
}

/** What the service's words mean, apart from what the time has made of them. */
function purchaseStatusLabel(
  { phase, expiresAt, hasPermission, providerApproval }: PurchaseApproval,
  status: string | undefined,
  ready: boolean,
  toolPhase: ToolPhase,
): string {
  const waiting = expiresAt
    ? rendererCopy["chat.purchase.approved_until"]({ date: dayFormat().format(expiresAt) })
    : rendererCopy["chat.purchase.waiting"];
  // These phases outrank the status: a revoked approval reads as revoked even when its status is
  // "approved". Without one of them, the status decides below.
  switch (phase) {
    case "waiting":
      return waiting;
    case "preparing":
      return providerApproval
        ? rendererCopy["chat.purchase.provider_waiting"]({ provider: providerApproval.name })
        : rendererCopy["chat.purchase.preparing"];
    case "revoked":
    case "expired":
      return rendererCopy[`chat.purchase.${phase}`];
  }
  // Approved with permission means that the purchase is still to come. Without permission the same
  // status falls to the switch and reads as purchasing, which `isUnderWay` matches by calling it
  // busy.
  if (status === "approved" && hasPermission) return waiting;
  switch (status) {
    case "purchased":
    case "failed":
    case "unknown":
      return rendererCopy[`chat.purchase.${status}`];
    case "approved":
    case "purchasing":
      return rendererCopy["chat.purchase.purchasing"];
  }
  // No known phase or status is left here, so the offer is ready, on its way, or never came.
  if (ready) return rendererCopy["chat.purchase.ready"];
  const isWorking = toolPhase === "scheduled" || toolPhase === "running";
  return rendererCopy[isWorking ? "chat.purchase.preparing" : "chat.purchase.unavailable"];
}

/** What it costs. `isLimit` when it may turn out to be less. */
export function purchasePrice(
  { price }: PurchaseRequest["purchase"],
  { receipt, chargeNowMinor, isBounded }: PurchaseApproval,
) {
  // The receipt's amount comes first, then the charge due now, then the listed price. `??` keeps a
  // charge of 0 as a real amount. With a bounded price of 5000 and a receipt of 4200, the text
  // shows 4200 and `isLimit` is false.
  const known = receipt?.amountMinor ?? chargeNowMinor;
  return {
    text: formatMinorAmount(known ?? price.amountMinor, price.currency),
    isLimit: isBounded && known === undefined,
  };
}

type LineFacts = Pick<Known, "approval" | "status" | "toolPhase"> &
  Pick<PurchaseView, "label" | "expired" | "delayed"> &
  Readonly<{ isRequested: boolean }>;

function describeStatusLine(facts: LineFacts): PurchaseLine {
  const { approval, status, toolPhase, label, expired, isRequested, delayed } = facts;
  const { phase, providerApproval, receipt } = approval;
  // The label may be the requested update instead of the expiry, since that override comes first.
  // The words about the previous price go before either.
  if (expired) return { kind: "time", text: previousPrice(label) };
  if (isRequested || providerApproval || delayed) return { kind: "time", text: label };
  // Has to come before the check for "approved" below, or an approval without permission would
  // look settled while the purchase is under way.
  if (isUnderWay(approval, status, toolPhase)) return { kind: "busy", text: label };
  if (status === "purchased") return { kind: "done", text: label, detail: receipt?.paymentLabel };
  if (phase === "revoked") return { kind: "cancelled", text: label };
  if (status === "approved") return { kind: "approved", text: label };
  // What remains is a failed or unknown purchase, or an offer that isn't there although the tool
  // has stopped.
  return { kind: "alert", text: label, failure: status === "failed" };
}

export function previousPrice(label: string): string {
  return `${rendererCopy["chat.purchase.previous_price"]} · ${label}`;
}

function isUnderWay(
  { phase, hasPermission }: PurchaseApproval,
  status: string | undefined,
  toolPhase: ToolPhase,
): boolean {
  // A phase decides alone, so a waiting approval isn't busy even while the tool runs. The tool's
  // own phase counts only when there is neither a phase nor a status.
  if (phase !== undefined) return phase === "preparing";
  if (status === undefined) return toolPhase === "scheduled" || toolPhase === "running";
  return status === "purchasing" || (status === "approved" && !hasPermission);
}

function overridingLabel(isRequested: boolean, expired: boolean, failed: boolean): string | undefined {
  // A request already sent outranks the expiry or failure that led to it, and expiry outranks
  // failure when both hold.
  if (isRequested) return rendererCopy["chat.purchase.update_requested"];
  if (expired) return rendererCopy["chat.purchase.expired"];
  return failed ? rendererCopy["chat.purchase.failed"] : undefined;
}

/** Whole minutes, and seconds in the last one, which is also how often the card's clock ticks. */
function dueText(expiresAt: number, now: number): string {
  const left = expiresAt - now;
  // More than a day ahead, a date says enough. Exactly a day still counts down.
  if (left > DAY_MS)
    return rendererCopy["chat.purchase.valid_until"]({ date: dayFormat().format(expiresAt) });
  // Exactly one minute already counts in seconds, the same boundary at which `useDeadlineClock`
  // starts to tick each second.
  const step = left > MINUTE_MS ? MINUTE_MS : 1000;
  // Rounds up, so the countdown doesn't reach zero while time is left: 150,000 ms becomes 180,000,
  // three minutes, and 45,200 ms becomes 46 seconds.
  const time = formatDurationBetween(0, Math.ceil(left / step) * step);
  return rendererCopy["chat.purchase.due"]({ time });
}
