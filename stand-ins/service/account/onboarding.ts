import * as z from "zod/mini";
import type { Account, Accounts } from "@/stand-ins/service/accounts";
import { readFields } from "@/stand-ins/service/read-fields";
import { type Routes, refuse } from "@/stand-ins/service/routes";

type Needs = Readonly<{ routes: Routes; accounts: Accounts }>;

/** Leads an account through its `pending_steps`. */
export function addOnboarding({ routes, accounts }: Needs): void {
  routes.on("GET api/v1/onboarding/state", (request) => stateOf(accounts.signedIn(request)));
  routes.on("POST api/v1/onboarding/step", (request) => {
    const account = accounts.signedIn(request);
    const { completed } = readFields(request, { completed: z.string() });
    if (!account.pending_steps.includes(completed)) refuse(400, "onboarding_unknown_step");
    account.pending_steps = account.pending_steps.filter((step) => step !== completed);
    return stateOf(account);
  });
}

function stateOf({ pending_steps }: Account) {
  return {
    steps: pending_steps.map((key) => ({ key })),
    email_skip_allowed: false,
    passkey_setup_required: false,
    skip_buttons: { avatar: true, notifications: true },
    cohorts: {},
  };
}
