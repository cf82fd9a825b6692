/*
 * Holds the requests for vault items and turns them into tool specimens. The table says what each
 * request lacks, askToFill adds the handle and the owner, and the family's function varies the
 * owner and the decision. The table's keys are also the type of a request's name, so that table,
 * type and specimens keep in step.
 */
import type { SpecimenFamily } from "./specimen";

/**
 * Has no type of its own: each request that spreads it adds one, "password" to log in and
 * "new_password" to sign up.
 */
const password = { name: "password", secured: true, status: "unset" };

/** What the assistant lacks for something that it was asked to do, by what that was. */
export const FILL_REQUESTS = {
  "log-in": {
    label: "Tidewater Ferries",
    category: "login",
    site: "https://ferries.example/sign-in",
    icon_host: "ferries.example",
    alternatives: ["reset_password"],
    identity: [{ name: "username", value: "robin@example.com" }],
    fields: [{ ...password, type: "password" }],
  },
  "sign-up": {
    label: "Night Market",
    category: "login",
    site: "https://market.example/join",
    icon_host: "market.example",
    alternatives: [],
    identity: [],
    fields: [
      { name: "username", type: "email", secured: false, prefill: "robin@example.com", status: "set" },
      {
        ...password,
        type: "new_password",
        password_rules: {
          min_length: 12,
          max_length: 24,
          required: ["lower", "upper", "digit", "symbol"],
          allowed_symbols: "!-_.",
        },
      },
    ],
  },
  card: {
    label: "Card",
    category: "payment_card",
    site: "https://market.example/checkout",
    alternatives: [],
    identity: [],
    fields: [
      { name: "cardholder_name", type: "text", secured: false, prefill: "Robin Ellery", status: "set" },
      { name: "card_number", type: "card_number", secured: true, status: "unset" },
      { name: "card_expiry", type: "card_expiry", secured: true, status: "unset" },
      { name: "card_cvv", type: "card_cvv", secured: true, status: "unset" },
    ],
  },
  phone: {
    label: "Phone number",
    category: "phone",
    site: "https://ferries.example/booking",
    alternatives: [],
    identity: [],
    fields: [{ name: "phone_number", type: "text", secured: false, status: "unset" }],
  },
} as const;

/**
 * Follows the table: an entry added there can be passed to askToFill at once.
 */
export type FillRequestName = keyof typeof FILL_REQUESTS;

/**
 * Each specimen is made by ask, so each has a handle of its own, even where several show the same
 * request.
 */
export const walletFill: SpecimenFamily = ({ viewer, other, now, newId }) => {
  // The viewer owns the item unless a caller passes another owner.
  const ask = (name: FillRequestName, ownerId = viewer.id) => askToFill(name, newId(), ownerId);
  // The request stays as it was asked, with its fields still in their first status; only the
  // decision beside it tells that it is over. It is the viewer's, dated at the scene's now.
  const decided = (name: FillRequestName, outcome: string) => ({
    ...ask(name),
    decision: { outcome, user_id: viewer.id, at: new Date(now).toISOString() },
  });
  // "login saved" builds on the sign-up, where a new password is chosen, and "reset requested" on
  // the log-in, the one request that lists "reset_password" as an alternative.
  return {
    "log-in": ask("log-in"),
    "sign-up": ask("sign-up"),
    card: ask("card"),
    phone: ask("phone"),
    "login saved": decided("sign-up", "saved"),
    "card saved": decided("card", "saved"),
    "reset requested": decided("log-in", "reset_requested"),
    "for another": ask("sign-up", other.id),
    "for nobody": ask("sign-up", ""),
  };
};

/** The assistant asks the owner of a vault item for its values. */
export function askToFill(name: FillRequestName, handle: string, ownerId: string) {
  // The input carries only the request's name, and the content its full entry. Handle and owner
  // are spread on top of a copy, so the shared table is never written to.
  return {
    tool: "request_wallet_fill",
    label: "Asked for something from the vault",
    loading_label: "Looking in the vault",
    input: { request: name },
    content: { fill_request: { ...FILL_REQUESTS[name], handle, owner_id: ownerId } },
  };
}
