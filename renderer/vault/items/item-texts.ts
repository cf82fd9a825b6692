import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { paymentCardLabel } from "@/renderer/transcript/notices/payment-card-label";
import { CARD_FIELD_TYPES, PASSWORD_FIELD_TYPES } from "@/renderer/vault/fields/field-specs";
import type { WalletFillRequest } from "./fill-request";
import { type WalletCategory, type WalletItem, walletItemField } from "./wallet-item";

type Titled = Pick<WalletFillRequest, "handle" | "label" | "category" | "site"> &
  Partial<Pick<WalletItem, "kind">>;

const CATEGORY_NAMES: Readonly<Record<WalletCategory, string>> = {
  login: rendererCopy["wallet.kind.login"],
  api_key: rendererCopy["wallet.kind.api_key"],
  identity: rendererCopy["wallet.kind.identity"],
  address: rendererCopy["wallet.kind.address"],
  phone: rendererCopy["wallet.kind.phone"],
  email: rendererCopy["wallet.kind.email"],
  payment_card: rendererCopy["wallet.kind.payment_card"],
  note: rendererCopy["wallet.kind.note"],
};

const KIND_NAMES: Readonly<Record<WalletItem["kind"], string>> = {
  browseruse_profile: rendererCopy["wallet.kind.browser_profile"],
  provider_connection: rendererCopy["wallet.kind.connected_account"],
  secure_item: rendererCopy["wallet.item.title"],
};

/** Of these a site says nothing, whichever they were typed for. */
const PERSONAL: readonly (WalletCategory | undefined)[] = ["identity", "address", "phone", "email"];

export function walletItemTitle({ handle, label, category, site, kind = "secure_item" }: Titled): string {
  const name = label.trim();
  if (name && name !== handle) return name;
  const host = category === "note" || PERSONAL.includes(category) ? undefined : siteHost(site);
  return host ?? (category ? CATEGORY_NAMES[category] : KIND_NAMES[kind]);
}

/** Other people learn what is asked for, and not how its owner calls it. */
export function walletRequestTitle(request: WalletFillRequest, owner = true): string {
  const { category, site, fields } = request;
  const asksFor = (...types: readonly string[]) => fields.some(({ type }) => types.includes(type));
  const isLogin = asksFor(...PASSWORD_FIELD_TYPES);
  if (owner) return walletItemTitle({ ...request, category: category ?? (isLogin ? "login" : undefined) });

  const host = siteHost(site);
  if (host) return host;
  if (category === "payment_card" || asksFor(...CARD_FIELD_TYPES)) return CATEGORY_NAMES.payment_card;
  if (asksFor("otp")) return rendererCopy["chat.tool.wallet.field_otp"];
  if (asksFor("api_key")) return CATEGORY_NAMES.api_key;
  if (category && PERSONAL.includes(category)) return CATEGORY_NAMES[category];
  return isLogin ? CATEGORY_NAMES.login : KIND_NAMES.secure_item;
}

/** The line under an item's title. */
export function walletItemSummary(item: WalletItem): string {
  return (
    walletCardSummary(item) ||
    item.fields.find(({ identity, secured }) => identity && !secured)?.value ||
    walletItemField(item, "site") ||
    walletSignedInEntries(item).slice(0, 2).join(", ") ||
    item.fields.find(({ value }) => value)?.value ||
    rendererCopy["wallet.saved_by"]
  );
}

function walletCardSummary(item: WalletItem): string | undefined {
  if (item.category !== "payment_card") return undefined;
  return paymentCardLabel(walletItemField(item, "card_brand"), walletItemField(item, "card_last4"));
}

/** Where a browser profile is signed in: addresses or names. */
export function walletSignedInEntries(item: WalletItem): string[] {
  const services = walletItemField(item, "authorized_services") ?? "";
  return services.split(/[,\n]/).flatMap((entry) => entry.trim() || []);
}

/** People and services write sites as addresses or as bare names. */
export function siteHost(site = ""): string | undefined {
  const text = site.trim();
  const url = text ? URL.parse(text.includes("://") ? text : `https://${text}`) : null;
  return url && /^https?:$/.test(url.protocol) ? url.hostname : undefined;
}
