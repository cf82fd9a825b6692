/*
 * Words the Bokmål cards on which a person shares accounts with Vesk or lets it use a verification
 * code. Labels stay short, while outcomes and warnings are full sentences with a full stop.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * The caution has to keep both halves: what someone holding the code may be able to do, and when
 * sharing is right. "Hvelv" is the same word that the share_wallet sentence in cards.ts uses, so
 * change them together.
 */
export const cardsAccess: TranslationOf<typeof english, "nb"> = {
  "chat.tool.access.accounts_description": "Vesk kan bruke dem i denne chatten.",
  "chat.tool.access.choose_accounts": "Velg kontoer",
  "chat.tool.access.share": "Del",
  "chat.tool.access.shared": "{source} er delt",
  "chat.tool.access.status.declined": "Du avslo dette.",
  "chat.tool.access.status.expired": "Denne forespørselen er utløpt.",
  "chat.tool.access.status.waiting": "Vesk har ikke fått svaret ditt ennå.",
  "messages.code_review.caution":
    "Den som har koden, kan kanskje logge inn som deg. Del den bare hvis du har bedt Vesk om dette.",
  "messages.code_review.failed": "Svaret ditt kom ikke frem. Prøv igjen.",
  "messages.code_review.label": "Godkjenning av bekreftelseskode",
  "messages.code_review.question": "Kan Vesk bruke denne koden for {host}?",
  "messages.code_review.received": "Mottatt {time}",
  "messages.code_review.sender": "Fra {sender}",
  "messages.code_review.unknown_sender": "Fra en ukjent avsender",
  "messages.code_review.use": "Bruk koden",
  "thread_settings.access.connections.wallet_title": "Hvelv",
};
