import { SiteIcon } from "@/renderer/cards/kit/site-icon";
import type { IconComponent } from "@/renderer/design/foundation/icons/icon";
import {
  AddressIcon,
  BrowserIcon,
  KeyIcon,
  LinkIcon,
  LockIcon,
  MailIcon,
  NoteIcon,
  PaymentCardIcon,
  PersonIcon,
  PhoneIcon,
} from "@/renderer/design/foundation/icons/icons";
import { fillRequestFromItem, type WalletFillRequest } from "@/renderer/vault/items/fill-request";
import { siteHost } from "@/renderer/vault/items/item-texts";
import type { WalletCategory, WalletItem } from "@/renderer/vault/items/wallet-item";

const CATEGORY_ICONS: Readonly<Record<WalletCategory, IconComponent>> = {
  login: KeyIcon,
  api_key: KeyIcon,
  payment_card: PaymentCardIcon,
  identity: PersonIcon,
  address: AddressIcon,
  phone: PhoneIcon,
  email: MailIcon,
  note: NoteIcon,
};

/** Stands for a sort of items. */
export function WalletKindIcon({
  item: { kind, category },
  size,
}: Readonly<{ item: Partial<Pick<WalletItem, "kind" | "category">>; size?: number }>) {
  const Icon = iconOf(kind, category);
  return <Icon size={size} />;
}

function iconOf(kind: WalletItem["kind"] | undefined, category: WalletCategory | undefined): IconComponent {
  if (kind === "browseruse_profile") return BrowserIcon;
  if (kind === "provider_connection") return LinkIcon;
  return category ? CATEGORY_ICONS[category] : LockIcon;
}

type SiteProps = Readonly<{
  request: Pick<WalletFillRequest, "site" | "iconHost">;
  category?: WalletCategory;
  size: number;
}>;

/** The icon of the site that an item is for. */
export function WalletSiteIcon({ request: { site, iconHost }, category, size }: SiteProps) {
  const [host = "", fallbackHost] = [site, iconHost].flatMap((address) => siteHost(address) ?? []);
  const fallback = <WalletKindIcon item={{ category }} size={size} />;
  return <SiteIcon {...{ host, fallbackHost, size, fallback }} />;
}

export function WalletItemIcon({ item, size }: Readonly<{ item: WalletItem; size: number }>) {
  if (item.category !== "login") return <WalletKindIcon item={item} size={size} />;
  return <WalletSiteIcon request={fillRequestFromItem(item)} category="login" size={size} />;
}
