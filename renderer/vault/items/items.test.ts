import { expect, test } from "vitest";
import { fillRequestFromItem, isUnfilledSecureItem, type WalletFillRequest } from "./fill-request";
import { siteHost, walletItemSummary, walletItemTitle, walletRequestTitle } from "./item-texts";
import type { WalletField, WalletItem } from "./wallet-item";

function field(name: string, value?: string, traits: Partial<WalletField> = {}): WalletField {
  const status = value || traits.secured ? "set" : "unset";
  return { name, value, status, type: "text", secured: false, writer: "user", identity: false, ...traits };
}

const item = (fields: WalletField[], traits: Partial<WalletItem> = {}): WalletItem => ({
  ...{ handle: "h1", label: "h1", kind: "secure_item", fields },
  ...traits,
});

const login = item(
  [
    field("label", "Old name"),
    field("site", "Shop.example/sign-in"),
    field("username", "robin", { identity: true }),
    field("password", undefined, { type: "password", secured: true }),
    field("last_used", "yesterday", { writer: "system" }),
  ],
  { category: "login" },
);

test("a stored item becomes the request that edits it, and takes its site into the title only there", () => {
  const request = fillRequestFromItem(login);
  expect(request).toMatchObject({ ownerId: "", identity: [{ name: "username", value: "robin" }] });
  expect(request.fields.map(({ name, prefill }) => [name, prefill])).toEqual([
    ["site", "Shop.example/sign-in"],
    ["username", "robin"],
    ["password", undefined],
  ]);
  expect([walletItemTitle(login), walletItemTitle(request)]).toEqual(["Login", "shop.example"]);
});

test.each<[Partial<WalletFillRequest>, string, string]>([
  [{ label: " Shop " }, "Shop", "Saved item"],
  [{ label: " ", category: "address", site: "shop.example" }, "Address", "shop.example"],
  [{ site: "shop.example" }, "shop.example", "shop.example"],
  [{ label: "Mine", fields: [field("expiry", "", { type: "card_expiry" })] }, "Mine", "Payment card"],
  [{ fields: [field("new", "", { type: "new_password" })] }, "Login", "Login"],
  [
    { fields: [field("code", "", { type: "otp" }), field("p", "", { type: "password" })] },
    "Login",
    "One-time code",
  ],
  [{ category: "phone", label: "Secret phone" }, "Secret phone", "Phone number"],
  [{ category: "note", label: "Diary" }, "Diary", "Saved item"],
])("a request with %j is titled “%s” for its owner and “%s” for others", (traits, own, others) => {
  const request = { ...fillRequestFromItem(item([])), ...traits };
  expect([walletRequestTitle(request), walletRequestTitle(request, false)]).toEqual([own, others]);
});

test.each<[WalletItem, string]>([
  [login, "robin"],
  [
    item([field("card_last4", "0042"), field("card_brand", "visa")], { category: "payment_card" }),
    "Visa •••• 0042",
  ],
  [item([field("cardholder", "Robin")], { category: "payment_card" }), "Robin"],
  [item([field("username", "", { identity: true }), field("site", "shop.example")]), "shop.example"],
  [item([field("authorized_services", "a.example, b.example,, c.example")]), "a.example, b.example"],
  [item([field("password", undefined, { secured: true })]), "Saved in your vault"],
])("item %#", (each, summary) => expect(walletItemSummary(each)).toBe(summary));

test("an item waits for its values until it has one that a person typed", () => {
  const waiting = [field("street"), field("country", "US", { writer: "system" }), field("label", "Home")];
  expect(isUnfilledSecureItem(item(waiting))).toBe(true);
  expect(isUnfilledSecureItem(item(waiting, { kind: "browseruse_profile" }))).toBe(false);
  expect(isUnfilledSecureItem(item([...waiting, field("pin", undefined, { secured: true })]))).toBe(false);
  expect(isUnfilledSecureItem(item([field("label")]))).toBe(false);
});

test.each([
  [" Shop.Example/path ", "shop.example"],
  ["http://shop.example:81", "shop.example"],
  ["ftp://shop.example", undefined],
  ["not a site", undefined],
  ["javascript:alert(1)", undefined],
  [" ", undefined],
])("the host of “%s” is %s", (text, host) => expect(siteHost(text)).toBe(host));
