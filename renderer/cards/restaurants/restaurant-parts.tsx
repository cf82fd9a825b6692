/*
 * Draws the pieces that the tile and the sheet share: photo, name line, badges and the partner's
 * mark. The badges put together the chosen mark, the status and the kinds of payment, with the
 * figures read through paymentSummary and bookingKinds. A missing photo or an empty set of badges
 * renders as null, so callers needn't check first.
 */
import { useState } from "react";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import { ChosenPill } from "@/renderer/cards/kit/chosen-pill";
import { formatMinorAmount } from "@/renderer/cards/kit/format-amount";
import { StatusPill, type StatusTone } from "@/renderer/cards/kit/status-pill";
import { ToolCardImage } from "@/renderer/cards/kit/tool-card-image";
import { ToolCardText, ToolCardTitle } from "@/renderer/cards/kit/tool-card-text";
import { CheckIcon, PaymentCardIcon, WarningIcon } from "@/renderer/design/foundation/icons/icons";
import { scoreFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { restaurantStatus } from "./restaurant-booking";
import styles from "./restaurant-card.module.css";
import type { Restaurant, RestaurantItem } from "./restaurant-item";
import { bookingKinds, depositLabel, type PaymentKind, paymentSummary } from "./restaurant-payment";

type OfRestaurant = Readonly<{ restaurant: Restaurant }>;

/** Gone for good once it doesn't load. */
export function RestaurantPhoto({
  url,
  large = false,
}: Readonly<{ url: string | undefined; large?: boolean }>) {
  // Holds the address that failed rather than a flag, so a different url is tried afresh.
  const [failed, setFailed] = useState<string>();
  if (!url || url === failed) return null;
  return <ToolCardImage url={url} style={{ blockSize: large ? 220 : 132 }} onError={() => setFailed(url)} />;
}

export function RestaurantSummary({ restaurant: { name, cuisines, rating = 0 } }: OfRestaurant) {
  // No cuisines give an empty string and a missing or zero rating gives false; the filter drops
  // both, so no stray dot is left between the facts.
  const facts = [cuisines.join(", "), rating > 0 && `★ ${scoreFormat().format(rating)}`].filter(Boolean);
  return (
    <span className={styles.summary}>
      <ToolCardTitle>
        <bdi>{name}</bdi>
      </ToolCardTitle>
      {facts.length > 0 && <ToolCardText>{facts.join(" · ")}</ToolCardText>}
    </span>
  );
}

/** Where the booking stands, and what it costs. In the sheet the terms of payment say the latter. */
export function RestaurantBadges({
  item,
  detailed = false,
  isChosen = false,
}: Readonly<{ item: RestaurantItem; detailed?: boolean; isChosen?: boolean }>) {
  const status = restaurantStatus(item, detailed);
  // In the sheet the payment badges give way only if the figures can be read; without them the
  // tables' policies still speak here.
  const isOver = item.status === "cancelled" || (detailed && paymentSummary(item.payment) !== undefined);
  // An amount of 10000 with nothing charged now yields both fee and free. Once the booking is
  // confirmed, free is left out and the fee stays.
  const kinds = isOver
    ? []
    : bookingKinds(item).filter((kind) => !(kind === "free" && item.status === "confirmed"));
  if (!status && !isChosen && kinds.length === 0) return null;
  return (
    <span className={styles.badges}>
      {isChosen && <ChosenPill />}
      {status && (
        <StatusPill tone={status.tone} icon={<status.Icon size={12} />}>
          {status.text}
        </StatusPill>
      )}
      {kinds.map((kind) => {
        const { Icon, tone } = KIND_LOOKS[kind];
        return (
          <StatusPill key={kind} tone={tone} icon={<Icon size={12} />}>
            {kindText(kind, item)}
          </StatusPill>
        );
      })}
    </span>
  );
}

const KIND_LOOKS: Readonly<Record<PaymentKind, Readonly<{ Icon: typeof CheckIcon; tone?: StatusTone }>>> = {
  fee: { Icon: WarningIcon, tone: "caution" },
  paid: { Icon: PaymentCardIcon },
  free: { Icon: CheckIcon },
};

function kindText(kind: PaymentKind, item: RestaurantItem): string {
  if (kind === "fee") return rendererCopy["chat.tool.restaurants.cancellation_fee"];
  if (kind === "free") return rendererCopy["chat.tool.restaurants.free_booking"];
  // The kind can be paid without figures, when it comes from a table's Deposit policy; then the
  // general text stands in. With 2550 in EUR charged now, the badge names the deposit and €25.50.
  const { kind: paying, chargeNow = 0, currency } = paymentSummary(item.payment) ?? {};
  return paying === "paid" && currency
    ? `${depositLabel(item)} · ${formatMinorAmount(chargeNow, currency)}`
    : rendererCopy["chat.tool.restaurants.paid_booking"];
}

export function PartnerAttribution({ restaurant: { sandbox } }: OfRestaurant) {
  return (
    <span className={styles.partner}>
      <BrandLogo brand="opentable" size={14} />
      <span>{rendererCopy["chat.tool.restaurants.powered"]}</span>
      {sandbox && (
        <span className={styles.sandbox}>{rendererCopy["chat.tool.restaurants.test_environment"]}</span>
      )}
    </span>
  );
}
