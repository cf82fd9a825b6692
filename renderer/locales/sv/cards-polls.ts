import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

export const cardsPolls: TranslationOf<typeof english, "sv"> = {
  "chat.poll.actions": "Åtgärder för omröstningen",
  "chat.poll.close": "Avsluta omröstningen",
  "chat.poll.close_confirm": "Avsluta den för alla",
  "chat.poll.created_by": "av {name}",
  "chat.poll.failure.closed": "Omröstningen har just avslutats.",
  "chat.poll.failure.generic": "Det fungerade inte. Försök igen.",
  "chat.poll.option_votes": { zero: "{count} röster", one: "{count} röst", other: "{count} röster" },
  "chat.poll.privacy.anonymous": "Anonym",
  "chat.poll.privacy.public": "Rösterna är synliga",
  "chat.poll.retract_vote": "Ta tillbaka rösten",
  "chat.poll.someone": "Någon",
  "chat.poll.view_votes": "Visa röster",
  "chat.poll.vote": "Rösta",
  "sharing.copy_public_link": "Kopiera offentlig länk",
};
