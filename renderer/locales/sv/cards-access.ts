import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

export const cardsAccess: TranslationOf<typeof english, "sv"> = {
  "chat.tool.access.accounts_description": "Vesk får använda dem i den här chatten.",
  "chat.tool.access.choose_accounts": "Välj konton",
  "chat.tool.access.share": "Dela",
  "chat.tool.access.shared": "Delat: {source}",
  "chat.tool.access.status.declined": "Du sa nej till det här.",
  "chat.tool.access.status.expired": "Förfrågan har gått ut.",
  "chat.tool.access.status.waiting": "Vesk har inte fått ditt svar än.",
  "messages.code_review.caution":
    "Den som har koden kan kanske logga in som du. Dela den bara om du bad Vesk om det här.",
  "messages.code_review.failed": "Ditt svar kom inte fram. Försök igen.",
  "messages.code_review.label": "Godkännande av verifieringskod",
  "messages.code_review.question": "Får Vesk använda den här koden för {host}?",
  "messages.code_review.received": "Mottagen {time}",
  "messages.code_review.sender": "Från {sender}",
  "messages.code_review.unknown_sender": "Från en okänd avsändare",
  "messages.code_review.use": "Använd koden",
  "thread_settings.access.connections.wallet_title": "Valv",
};
