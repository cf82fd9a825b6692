/*
 * Shows a purchase from its preparation through the permission and the payment to a receipt or a
 * failure. `ready` makes the card that awaits a decision, and `decided` adds the decision, with a
 * state that says how far the purchase has come. Times are offsets from `now`, so a permission
 * expires in relation to the scene.
 */
import { decisionOf } from "./email";
import type { SpecimenFamily, ToolSpecimen } from "./specimen";

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;

export const purchase: SpecimenFamily = ({ viewer, other, now, picture }) => {
  const card = { label: "Everyday card", brand: "Visa", last4: "4242" };
  // `change` replaces whole fields beside `purchase`, so a new `permission` has to be complete. By
  // default it covers 12,900 cents, the full price of €129.00, and runs for ten minutes.
  const ready = (change: object = {}): ToolSpecimen => ({
    tool: "make_purchase",
    input: { type: "purchase" },
    label: "Prepared a purchase",
    loading_label: "Preparing a purchase",
    content: {
      type: "purchase",
      owner_id: viewer.id,
      purchase: {
        title: "Harbour 20 backpack",
        merchant: "Nordkai",
        variant: "Moss green",
        images: [picture("backpack")],
        price: { amount_minor: 12_900, currency: "EUR" },
        details: "20 litres, waterproof, with a sleeve for a laptop. Can be sent back within 30 days.",
        delivery: "Thursday, free",
        tax: "€20.60 included",
      },
      permission: permission({ charge_now_minor: 12_900, expires_at: at(10 * MINUTE) }),
      ...change,
    },
  });
  // `state` ends up inside the decision as `purchase_state`, and `change` in the content.
  const decided = (outcome: string, state?: object, change?: object): ToolSpecimen => ({
    ...ready(change),
    decision: decisionOf(viewer, now, outcome, state),
  });
  // The assistant may buy it later, when it costs no more than that.
  const bounded = {
    offer: { details: "Buys the backpack in moss green as soon as it is back in stock." },
    permission: permission({ mode: "bounded", expires_at: at(7 * DAY), scope: "Only from Nordkai" }),
  };

  // `delayed` doesn't use `decided`, which stamps the decision with `now`: it needs one that was
  // made five minutes earlier. "expires soon" leaves 20 seconds, and `expired` ended a minute ago.
  return {
    preparing: { ...ready(), phase: "running", content: undefined },
    open: ready(),
    bounded: ready(bounded),
    "expires soon": ready({ permission: permission({ charge_now_minor: 12_900, expires_at: at(20_000) }) }),
    expired: ready({ permission: permission({ charge_now_minor: 12_900, expires_at: at(-MINUTE) }) }),
    "of someone else": ready({ owner_id: other.id }),
    waiting: decided("approved", { phase: "waiting" }, bounded),
    purchasing: decided("purchasing"),
    "with provider": decided("approved", {
      phase: "preparing",
      approval: { provider: "paylane", name: "Paylane" },
      link_approval_url: "https://paylane.example/approve",
    }),
    delayed: { ...ready(), decision: decisionOf(viewer, now - 5 * MINUTE, "purchasing") },
    purchased: decided("purchased", {
      receipt: {
        confirmation: "Order 40117. A receipt is on its way to robin@example.com.",
        payment_label: "Visa •••• 4242",
      },
    }),
    revoked: decided("approved", { phase: "revoked" }, bounded),
    failed: decided("failed"),
    unknown: decided("unknown"),
    "not prepared": { ...ready(), phase: "failed", content: undefined },
  };

  // This and `at` can stand below the `return` because function declarations are hoisted; as
  // constants they would never be set. `change` adds the limits and can turn the mode from
  // `single` to `bounded`.
  function permission(change: object) {
    return { mode: "single", primary_label: "Visa •••• 4242", primary: card, ...change };
  }

  function at(fromNow: number): string {
    return new Date(now + fromNow).toISOString();
  }
};
