/*
 * Keeps a list of items for each account and serves the wallet routes over it. A route finds the
 * signed-in account, then the item in that account's own list, and changes it in place; answers go
 * through `itemView`, which holds secured values back. Revealing is the exception and needs a
 * signed credential first. Other parts of the service reach the same lists through `itemsOf` and
 * `add`.
 */
import { randomUUID } from "node:crypto";
import * as z from "zod/mini";
import type { Account, Accounts } from "@/stand-ins/service/accounts";
import { readFields } from "@/stand-ins/service/read-fields";
import { type Routes, refuse, type ServiceRequest } from "@/stand-ins/service/routes";
import { revealing } from "@/stand-ins/service/security/confirmations";
import { type Passkeys, signedCredentialField } from "@/stand-ins/service/security/passkeys";
import { issuersOf } from "./card-issuers";
import { itemView, secureItem, VAULT_CATEGORIES, type VaultCategory, type VaultItem } from "./vault-records";
import { vaultToTry } from "./vault-to-try";

export type Vault = Readonly<{
  itemsOf(account: Account): readonly VaultItem[];
  add(account: Account, label: string, category: VaultCategory, values?: Record<string, string>): VaultItem;
}>;

type Needs = Readonly<{ routes: Routes; accounts: Accounts; passkeys: Passkeys }>;

const secret = z.string().check(z.maxLength(4096));
const labelField = z.string().check(z.minLength(1), z.maxLength(60));

/** Everybody's own vault. A secured value never leaves it, but for a password or key that its owner has just signed for. */
export function addVault({ routes, accounts, passkeys }: Needs): Vault {
  // Keyed by the account object. The ready account starts with samples, the others with an empty
  // list made on first use.
  const vaults = new Map([[accounts.ready, vaultToTry()]]);
  accounts.onRemoved((account) => void vaults.delete(account));

  routes.on("GET api/v1/wallet/items", (request) => ({
    items: itemsOf(accounts.signedIn(request)).map(itemView),
  }));
  routes.on("POST api/v1/wallet/items", (request) => {
    const { label, category } = readFields(request, {
      label: labelField,
      category: z.enum(VAULT_CATEGORIES),
    });
    return { item: itemView(add(accounts.signedIn(request), label, category)) };
  });
  routes.on("PATCH api/v1/wallet/items/:item", (request) => {
    // The item is looked up before the label is read, so an unknown handle gives 404 even with a
    // bad label.
    itemIn(request).label = readFields(request, { label: labelField }).label;
  });
  routes.on("DELETE api/v1/wallet/items/:item", (request) => {
    const items = itemsOf(accounts.signedIn(request));
    // `itemIn` refuses an unknown handle before `splice` runs; otherwise an index of -1 would
    // remove the last item.
    items.splice(items.indexOf(itemIn(request)), 1);
    return { deleted: true };
  });

  routes.on("POST api/v1/wallet/import/login", (request) => {
    const account = accounts.signedIn(request);
    const { label, ...login } = readFields(request, {
      label: labelField,
      site: z.string().check(z.regex(/^[^\s:/]{1,253}$/)),
      username: secret,
      password: secret.check(z.minLength(1)),
    });
    // Site and username together identify a login. A match is returned as it stands, with
    // `created` false, and the imported password is not written to it.
    const existing = itemsOf(account).find(
      (item) => valueIn(item, "site") === login.site && valueIn(item, "username") === login.username,
    );
    return { item: itemView(existing ?? add(account, label, "login", login)), created: !existing };
  });

  routes.on("POST api/v1/wallet/items/:item/reveal", async (request) => {
    const account = accounts.signedIn(request);
    const item = itemIn(request);
    const { field, credential } = readFields(request, {
      field: z.enum(["password", "api_key"]),
      credential: signedCredentialField,
    });
    // Has to finish before the value is read. The item was looked up earlier, so a handle from
    // another vault ends in 404 without the credential being tried.
    await passkeys.prove(revealing(account), credential, account);
    // An empty value is refused like a missing one, hence `||`.
    return { value: valueIn(item, field) || refuse(404, "field_not_set") };
  });

  routes.on("POST api/v1/wallet/items/:item/fill", (request) => {
    const item = itemIn(request);
    const { values, label } = readFields(request, {
      values: z.record(z.string(), secret.check(z.minLength(1))),
      label: z.optional(labelField),
    });
    // Every name is resolved before anything is written, so one unknown name, or one that the
    // service writes itself, such as "card_brand", refuses the whole request and leaves the item
    // unchanged.
    const filled = Object.entries(values).map(([name, value]) => {
      const field = item.fields.find((each) => each.name === name && each.writer === "user");
      return { field: field ?? refuse(422, "unknown_field"), value };
    });
    for (const { field, value } of filled) field.value = value;
    if (values.card_number) describeCard(item, values.card_number);
    if (label) item.label = label;
    // The confirmation names fields, never their values: "card_number" is told as "card number".
    // The label is set before this, so a new one already appears in it.
    const names = filled.map(({ field }) => field.name.replaceAll("_", " "));
    return { item: itemView(item), confirmation_text: `I’ve saved ${item.label}: ${names.join(", ")}.` };
  });

  routes.on("POST api/v1/wallet/cards/lookup", (request) => {
    // Called for its refusal alone; the candidates don't depend on the account.
    accounts.signedIn(request);
    return {
      candidates: issuersOf(readFields(request, { prefix: z.string().check(z.regex(/^\d{6,8}$/)) }).prefix),
    };
  });

  return { itemsOf, add };

  function itemsOf(account: Account): VaultItem[] {
    // The new list is stored at once and handed out itself, not as a copy, so that `add` and the
    // delete route change what the vault keeps.
    const items = vaults.get(account) ?? [];
    vaults.set(account, items);
    return items;
  }

  function itemIn(request: ServiceRequest): VaultItem {
    const items = itemsOf(accounts.signedIn(request));
    return items.find(({ handle }) => handle === request.parameters.item) ?? refuse(404, "item_not_found");
  }

  function add(account: Account, label: string, category: VaultCategory, values?: Record<string, string>) {
    const item = secureItem(randomUUID(), label, category, values);
    itemsOf(account).push(item);
    return item;
  }
}

function valueIn({ fields }: VaultItem, name: string): string | undefined {
  return fields.find((field) => field.name === name)?.value;
}

/** What the service finds out about a card, for its owner to know it by. */
function describeCard({ fields }: VaultItem, number: string): void {
  // With 400000 in front there are two candidates: the brand is "visa", but issuer and country
  // stay unset. An unknown range leaves all three unset and still gives the last four digits.
  const [issuer, ...others] = issuersOf(number);
  const isSure = others.length === 0;
  const facts: Record<string, string | null | undefined> = {
    card_brand: issuer?.network,
    card_last4: number.slice(-4),
    card_issuer: isSure ? issuer?.issuer_name : undefined,
    card_country: isSure ? issuer?.country_code : undefined,
  };
  // Facts that are no longer known are cleared too, so a changed number doesn't keep the old
  // card's issuer.
  for (const field of fields) if (field.name in facts) field.value = facts[field.name] ?? undefined;
}
