/*
 * Polish texts shared by various chat cards: requests addressed to a particular person, send
 * states, progress steps and ticket counts.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

/**
 * In the `asked` texts the name stands before a dash, outside the sentence, so it keeps its base
 * form whatever verb follows. `send.unknown` says "perhaps sent" and must stay distinct from
 * `send.failed`, because a user told that sending failed may send twice. Step counts follow the
 * plural forms: 1 gives "Wykonano 1 krok", 22 gives "Wykonano 22 kroki" and 12 gives "Wykonano 12
 * kroków". The zero form changes the sentence to a label with the number last.
 */
export const cards: TranslationOf<typeof english, "pl"> = {
  "chat.tool.apple_pass.count": {
    zero: "Liczba biletów: {count}",
    one: "{count} bilet",
    few: "{count} bilety",
    many: "{count} biletów",
    other: "{count} biletu",
  },
  "chat.tool.asked.connect": "{name} – Vesk prosi o połączenie z usługą {title}",
  "chat.tool.asked.fill": "{name} – Vesk prosi o wypełnienie: {title}",
  "chat.tool.asked.others": "Kilka osób z czatu",
  "chat.tool.asked.share": "{name} – Vesk prosi o udostępnienie: {source}",
  "chat.tool.asked.share_contacts": "{name} – Vesk prosi o udostępnienie kontaktów",
  "chat.tool.asked.share_location": "{name} – Vesk prosi o udostępnienie lokalizacji",
  "chat.tool.asked.share_memory": "{name} – Vesk prosi o udostępnienie zapamiętanych informacji",
  "chat.tool.asked.share_wallet": "{name} – Vesk prosi o udostępnienie czegoś z Sejfu",
  "chat.tool.asked.someone": "Ktoś z czatu",
  "chat.tool.browser.earlier_steps": {
    zero: "Wcześniejsze kroki: {count}",
    one: "{count} wcześniejszy krok",
    few: "{count} wcześniejsze kroki",
    many: "{count} wcześniejszych kroków",
    other: "{count} wcześniejszego kroku",
  },
  "chat.tool.awaited": "Decyduje {name}",
  "chat.tool.changed": "Od przeczytania coś się tu zmieniło. Sprawdź ponownie.",
  "chat.tool.chosen": "Twój wybór",
  "chat.tool.send.failed": "Nie wysłano",
  "chat.tool.send.sending": "Wysyłanie…",
  "chat.tool.send.sent": "Wysłano",
  "chat.tool.send.unknown": "Być może wysłano",
  "chat.tool.steps_done": {
    zero: "Wykonane kroki: {count}",
    one: "Wykonano {count} krok",
    few: "Wykonano {count} kroki",
    many: "Wykonano {count} kroków",
    other: "Wykonano {count} kroku",
  },
};
