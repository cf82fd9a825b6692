import { formatMinorAmount } from "@/renderer/cards/kit/format-amount";
import { nameTerms, type Terms } from "@/renderer/cards/kit/use-read-terms";
import { numberFormat, scoreFormat, type TimeFormat } from "@/renderer/platform/localization/formats";
import { formatEventTime, longDayFormat } from "@/renderer/platform/localization/local-time";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Offer, OfferCard, OfferFact } from "./offer-records";

/** Empty when the price isn't known. */
export function offerPriceText({ price }: Offer): string {
  if (!price) return "";
  const { amountMinor, currency, every } = price;
  const amount = formatMinorAmount(amountMinor, currency);
  if (!every) return amount;
  const { unit, count } = every;
  const rhythm =
    count === 1
      ? rendererCopy[`chat.tool.offers.every.${unit}`]
      : rendererCopy[`chat.tool.offers.every_count.${unit}`]({ count });
  return `${amount} · ${rhythm}`;
}

function offerPriceLabel(offer: Offer): string {
  return offerPriceText(offer) || rendererCopy["chat.price.unconfirmed"];
}

/** What a choice agrees to. Ratings change by themselves. */
export function offerTerms(card: OfferCard, offer: Offer | undefined): Terms {
  const facts = card.facts.filter(({ type }) => type !== "rating" && type !== "reviews");
  return [
    card.title,
    card.subtitle ?? card.seller,
    offer?.name,
    offer && offerPriceLabel(offer),
    offerDetails({ facts }, "system"),
  ];
}

/** What the person says by it. */
export function offerRequest({ title }: OfferCard, offer: Offer): string {
  const choice = rendererCopy["chat.tool.offers.choice"]({ offer: offer.name, title });
  return nameTerms(choice, [offerPriceLabel(offer)]);
}

/** From the cheapest to the dearest, where the prices can be compared. */
export function offerPriceRange({ offers }: OfferCard): string {
  const [first] = offers;
  if (!first) return "";
  const prices = offers.flatMap(({ price }) => (price && price.amountMinor > 0 && !price.every ? price : []));
  const currencies = new Set(prices.map(({ currency }) => currency.toUpperCase()));
  const [currency] = currencies;
  if (offers.length === 1 || prices.length < offers.length || currencies.size > 1 || !currency) {
    return offerPriceText(first);
  }
  const amounts = prices.map(({ amountMinor }) => amountMinor);
  const ends = new Set([Math.min(...amounts), Math.max(...amounts)]);
  return [...ends].map((amount) => formatMinorAmount(amount, currency)).join("–");
}

/** What the assistant wrote about it, then what is known, a paragraph each. */
export function offerDetails({ facts }: Pick<OfferCard, "facts">, timeFormat: TimeFormat): string {
  const written = facts.flatMap((fact) =>
    fact.type === "text" || fact.type === "delivery" ? fact.text : [],
  );
  return [...written, ...facts.map((fact) => offerFactText(fact, timeFormat))].filter(Boolean).join("\n\n");
}

function offerFactText(fact: OfferFact, timeFormat: TimeFormat): string {
  const number = numberFormat();
  switch (fact.type) {
    case "text":
    case "delivery":
      return "";
    case "facts":
      return fact.items.map(({ label, value }) => `${label}: ${value}`).join("\n");
    case "tags":
      return fact.items.join(" · ");
    case "rating": {
      const { scale, source, count } = fact;
      const rating = `${scoreFormat().format(fact.score)}/${number.format(scale)} · ${source}`;
      return count === undefined ? rating : `${rating} (${number.format(count)})`;
    }
    case "reviews":
      return fact.items.map(({ text }) => `“${text}”`).join("\n");
    case "schedule":
      return [formatEventTime(fact.startsAt, timeFormat, fact.endsAt), fact.venue]
        .filter(Boolean)
        .join(" · ");
    case "location":
      return fact.address;
    case "policy":
      return fact.text;
    case "stay": {
      const { checkIn, checkOut, adults, children, rooms } = fact;
      return [
        longDayFormat().formatRange(checkIn, checkOut),
        number.format(adults + children),
        number.format(rooms),
      ].join(" · ");
    }
    case "itinerary":
      return [...fact.outbound, ...fact.inbound]
        .map(({ origin, destination, carrier, departsAt }) =>
          [`${origin} → ${destination}`, carrier, formatEventTime(departsAt, timeFormat)].join(" · "),
        )
        .join("\n");
    case "visit":
      return `${formatEventTime(fact.at, timeFormat)} · ${number.format(fact.partySize)}`;
  }
}
