import { expect, test } from "vitest";
import type { RequestedField, WalletFillRequest } from "@/renderer/vault/items/fill-request";
import { formTraits, initialFormDraft } from "./form-draft";
import { planWalletSave } from "./save-plan";

const holder: RequestedField = {
  ...{ name: "cardholder_name", type: "text", secured: false },
  ...{ status: "set", prefill: "Robin Ellery" },
};
const secured = (name: string, status: RequestedField["status"]): RequestedField => ({
  ...{ name, type: name, secured: true, status },
});
const REQUEST: WalletFillRequest = {
  ...{ handle: "card", label: "Travel card", category: "payment_card", ownerId: "me" },
  ...{ alternatives: [], identity: [] },
  fields: [holder, secured("card_number", "set"), secured("card_cvv", "unset")],
};

test.each<[typed: Readonly<Record<string, string>>, canSave: boolean]>([
  [{}, false],
  [{ cardholder_name: " Robin Ellery " }, false],
  [{ card_number: "4242 4242 4242 4242" }, true],
  [{ cardholder_name: "R. Ellery" }, true],
  [{ card_cvv: "123" }, true],
  [{ card_cvv: "123", card_number: "" }, true],
  [{ card_cvv: "123", cardholder_name: " " }, false],
])("of a card without its security code, %o can be saved: %s", (typed, canSave) => {
  const draft = initialFormDraft(REQUEST);
  const plan = planWalletSave({
    ...{ request: REQUEST, traits: formTraits(REQUEST), card: {}, closed: false },
    draft: { ...draft, values: { ...draft.values, ...typed } },
    changedFields: new Set(Object.keys(typed)),
  });
  expect(plan.canSave).toBe(canSave);
});
