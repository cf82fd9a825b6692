import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

export const cards: TranslationOf<typeof english, "sv"> = {
  "chat.tool.apple_pass.count": { zero: "{count} pass", one: "{count} kort", other: "{count} kort" },
  "chat.tool.asked.connect": "Vesk bad {name} att ansluta {title}",
  "chat.tool.asked.fill": "Vesk bad {name} att fylla i {title}",
  "chat.tool.asked.others": "några personer",
  "chat.tool.asked.share": "Vesk bad {name} att dela {source}",
  "chat.tool.asked.share_contacts": "Vesk bad {name} att dela sina kontakter",
  "chat.tool.asked.share_location": "Vesk bad {name} att dela sin plats",
  "chat.tool.asked.share_memory": "Vesk bad {name} att dela sina uppgifter från Vesks minne",
  "chat.tool.asked.share_wallet": "Vesk bad {name} att dela något från sitt valv",
  "chat.tool.asked.someone": "någon",
  "chat.tool.browser.earlier_steps": {
    zero: "{count} tidigare steg",
    one: "{count} tidigare steg",
    other: "{count} tidigare steg",
  },
  "chat.tool.awaited": "{name} bestämmer",
  "chat.tool.changed": "Det här har ändrats sedan du läste det. Kontrollera det igen.",
  "chat.tool.chosen": "Ditt val",
  "chat.tool.send.failed": "Inte skickat",
  "chat.tool.send.sending": "Skickar…",
  "chat.tool.send.sent": "Skickat",
  "chat.tool.send.unknown": "Kan ha skickats",
  "chat.tool.steps_done": {
    zero: "{count} steg klara",
    one: "{count} steg klart",
    other: "{count} steg klara",
  },
};
