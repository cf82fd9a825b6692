import * as z from "zod/mini";
import { currency, optionalLink, optionalWords, readableOf } from "@/renderer/cards/kit/lenient-fields";
import type { ToolDecision } from "@/renderer/chat/model/content-block";
import { count, time } from "@/renderer/chat/wire/fields";
import { orAbsent, wireRecord } from "@/renderer/platform/api/wire-schemas";
import { localTimeOf } from "@/renderer/platform/service-clock";

/** Something that the assistant would like to buy for somebody. */
export type PurchaseRequest = z.output<typeof requestSchema>;

/** How far the person's word reaches, and what has come of it. */
export type PurchaseApproval = Readonly<{
  /** The viewer's. Nobody else reads how it is paid and where it is delivered. */
  isOwn: boolean;
  /** From then on it takes longer than it should. */
  delayedAt?: number;
  expiresAt?: number;
  hasPermission: boolean;
  /** "waiting", "preparing", "revoked" and "expired" mean something. */
  phase?: string;
  /** The person has to approve it there as well. */
  providerApproval?: Readonly<{ provider: string; name: string; url: string }>;
  isBounded: boolean;
  /** What is charged at once. Otherwise the price is the most that it may cost. */
  chargeNowMinor?: number;
  primaryLabel?: string;
  primaryCard?: Readonly<{ label?: string; brand?: string; last4?: string }>;
  receipt?: Readonly<{ confirmation?: string; paymentLabel?: string; amountMinor?: number }>;
  terms?: Readonly<{ scope?: string; expiresAt?: Date }>;
  offerDetails?: string;
}>;

const DELAY_MS = 2 * 60_000;

/** Nothing without a price: nobody should confirm what they can't see. */
export function readPurchaseRequest(content: unknown): PurchaseRequest | undefined {
  return z.safeParse(requestSchema, content).data;
}

export function readPurchaseApproval(
  { owner_id: ownerId, offer, permission: offered }: Partial<PurchaseRequest> = {},
  decision: ToolDecision | undefined,
  viewerId: string,
): PurchaseApproval {
  const isOwn = ownerId === viewerId;
  const state = z.safeParse(stateSchema, decision?.purchaseState).data ?? {};
  const permission = state.permission ?? offered;
  const { phase, approval, linkApprovalUrl } = state;

  const providerApproval =
    phase === "preparing" && approval && linkApprovalUrl
      ? { ...approval, name: approval.name ?? approval.provider, url: linkApprovalUrl }
      : undefined;
  // A permission may wait for its price for days, and a provider for the person.
  const isUnderWay =
    phase === "preparing" ||
    decision?.outcome === "purchasing" ||
    (decision?.outcome === "approved" && !permission);
  const terms =
    offer && permission && permission.chargeNowMinor === undefined
      ? { scope: permission.scope, expiresAt: permission.expiresAt }
      : undefined;

  return {
    isOwn,
    delayedAt:
      decision && isUnderWay && !providerApproval ? localTimeOf(decision.at.getTime()) + DELAY_MS : undefined,
    expiresAt: permission?.expiresAt && localTimeOf(permission.expiresAt.getTime()),
    hasPermission: permission !== undefined,
    phase,
    isBounded: permission?.mode === "bounded",
    chargeNowMinor: permission?.chargeNowMinor,
    receipt: { amountMinor: state.receipt?.amountMinor },
    ...(isOwn && {
      providerApproval,
      primaryLabel: permission?.primaryLabel,
      primaryCard: permission?.primary,
      receipt: state.receipt,
    }),
    terms,
    offerDetails: terms && offer?.details,
  };
}

const permissionSchema = wireRecord({
  chargeNowMinor: orAbsent(count),
  expiresAt: orAbsent(time),
  mode: optionalWords,
  scope: optionalWords,
  primaryLabel: optionalWords,
  primary: orAbsent(wireRecord({ label: optionalWords, brand: optionalWords, last4: optionalWords })),
});

const requestSchema = wireRecord({
  owner_id: z.string(),
  purchase: wireRecord({
    title: z.string(),
    merchant: optionalWords,
    variant: optionalWords,
    images: readableOf("purchase.images", z.string()),
    price: wireRecord({ amountMinor: count, currency }),
    details: optionalWords,
    delivery: optionalWords,
    tax: optionalWords,
  }),
  offer: orAbsent(wireRecord({ details: optionalWords })),
  permission: orAbsent(permissionSchema),
});

const stateSchema = wireRecord({
  phase: optionalWords,
  permission: orAbsent(permissionSchema),
  approval: orAbsent(wireRecord({ provider: z.string(), name: optionalWords })),
  linkApprovalUrl: optionalLink,
  receipt: orAbsent(
    wireRecord({
      confirmation: optionalWords,
      paymentLabel: optionalWords,
      amountMinor: orAbsent(count),
    }),
  ),
});
