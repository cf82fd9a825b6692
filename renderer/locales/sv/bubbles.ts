import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

export const bubbles: TranslationOf<typeof english, "sv"> = {
  "chat.message.action.retry": "Försök igen",
  "chat.message.action.take_back": "Redigera",
  "chat.message.edited": "Redigerat",
  "chat.message.failed": "Kom inte fram",
  "chat.message.receipt.read": "Läst",
  "chat.message.receipt.sent": "Skickat",
  "chat.message.sending": "Skickar…",
  "chat.message.waiting_for_network": "Väntar på nätverket…",
  "chat.tool.activity.title.working": "Arbetar",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": {
    zero: "{name} skriver",
    one: "{name} och {count} till skriver",
    other: "{name} och {count} till skriver",
  },
  "chat.typing.one": "{name} skriver",
  "chat.typing.two": "{first} och {second} skriver",
  "chat.typing.unnamed": "Skriver",
};
