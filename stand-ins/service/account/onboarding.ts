import * as z from "zod/mini";
import type { Account, Accounts } from "@/stand-ins/service/accounts";
import { readFields } from "@/stand-ins/service/read-fields";
import { type Routes, refuse } from "@/stand-ins/service/routes";

export type Onboarding = Readonly<{
  /** Gives a newcomer the steps that are still to do. */
  begin(account: Account): void;
}>;

type Needs = Readonly<{ routes: Routes; accounts: Accounts }>;

/** In the order in which the service asks. */
const STEPS = [
  "phone",
  "connections",
  "email_connectors",
  "passkey",
  "name",
  "avatar",
  "connectors",
  "assistant_import",
  "notifications",
] as const;

/** Leads an account through its `pending_steps`. */
export function addOnboarding({ routes, accounts }: Needs): Onboarding {
  const rules = {
    steps: STEPS.slice(2) as readonly string[],
    email_skip_allowed: false,
    passkey_setup_required: false,
    skip_buttons: { avatar: true, notifications: true } as Record<string, boolean>,
  };

  routes.on("GET api/v1/onboarding/state", (request) => stateOf(accounts.signedIn(request)));
  routes.on("POST api/v1/onboarding/step", (request) => {
    const account = accounts.signedIn(request);
    const { completed } = readFields(request, { completed: z.string() });
    if (!pendingOf(account).includes(completed)) refuse(400, "onboarding_unknown_step");
    if (completed === "phone" && !account.phone_number) refuse(409, "onboarding_phone_required");
    if (completed === "connections" && !rules.email_skip_allowed) refuse(409, "onboarding_email_required");
    account.pending_steps = account.pending_steps.filter((step) => step !== completed);
    return stateOf(account);
  });

  // The steps are those of everybody who signs up from now on, the other rules hold at once.
  routes.on("POST stand-in/onboarding", (request) => {
    const { steps = rules.steps, ...changes } = readFields(request, {
      steps: z.optional(z.array(z.enum(STEPS))),
      email_skip_allowed: z.optional(z.boolean()),
      passkey_setup_required: z.optional(z.boolean()),
      skip_buttons: z.optional(z.record(z.string(), z.boolean())),
    });
    return Object.assign(rules, changes, { steps: STEPS.filter((step) => steps.includes(step)) });
  });

  return {
    begin(account) {
      account.pending_steps = [...rules.steps];
      // Whoever signed up by number has it to give again.
      if (rules.steps.includes("phone")) accounts.update(account, { phone_number: null });
    },
  };

  function stateOf(account: Account) {
    const { steps: _, ...allowed } = rules;
    return { steps: pendingOf(account).map((key) => ({ key })), ...allowed, cohorts: {} };
  }
}

/** The service sees for itself that an account has a mailbox. */
function pendingOf({ pending_steps, connected_emails }: Account): readonly string[] {
  return pending_steps.filter((step) => step !== "connections" || connected_emails.length === 0);
}
