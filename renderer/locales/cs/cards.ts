/*
 * Supplies Czech text shared by several kinds of chat card: requests aimed at a chat member,
 * sending states and step counts. Counted entries hold a wording per plural category, and the rest
 * are single strings.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

/**
 * The asked sentences put {name} after “ať”, where it stays in its base form. The others and
 * someone texts are lower case so that they read correctly mid-sentence. In steps_done the
 * participle changes along with the noun, so the whole phrase is repeated per form: “Dokončen 1
 * krok”, “Dokončeny 3 kroky”, “Dokončeno 5 kroků”. send.unknown covers an uncertain outcome and
 * must not read as a failure.
 */
export const cards: TranslationOf<typeof english, "cs"> = {
  "chat.tool.apple_pass.count": {
    zero: "{count} průkazů",
    one: "{count} průkaz",
    few: "{count} průkazy",
    many: "{count} průkazu",
    other: "{count} průkazů",
  },
  "chat.tool.asked.connect": "Vesk prosí, ať {name} připojí „{title}“",
  "chat.tool.asked.fill": "Vesk prosí, ať {name} vyplní „{title}“",
  "chat.tool.asked.others": "další členové chatu",
  "chat.tool.asked.share": "Vesk prosí, ať {name} sdílí „{source}“",
  "chat.tool.asked.share_contacts": "Vesk prosí, ať {name} sdílí své kontakty",
  "chat.tool.asked.share_location": "Vesk prosí, ať {name} sdílí svou polohu",
  "chat.tool.asked.share_memory": "Vesk prosí, ať {name} sdílí osobní údaje z paměti Vesku",
  "chat.tool.asked.share_wallet": "Vesk prosí, ať {name} sdílí něco ze svého trezoru",
  "chat.tool.asked.someone": "jiný člen chatu",
  "chat.tool.browser.earlier_steps": {
    zero: "{count} předchozích kroků",
    one: "{count} předchozí krok",
    few: "{count} předchozí kroky",
    many: "{count} předchozího kroku",
    other: "{count} předchozích kroků",
  },
  "chat.tool.awaited": "Rozhoduje {name}",
  "chat.tool.changed": "Od posledního přečtení se to změnilo. Zkontrolujte to znovu.",
  "chat.tool.chosen": "Vaše volba",
  "chat.tool.send.failed": "Neodesláno",
  "chat.tool.send.sending": "Odesílání…",
  "chat.tool.send.sent": "Odesláno",
  "chat.tool.send.unknown": "Možná odesláno",
  "chat.tool.steps_done": {
    zero: "Dokončeno {count} kroků",
    one: "Dokončen {count} krok",
    few: "Dokončeny {count} kroky",
    many: "Dokončeno {count} kroku",
    other: "Dokončeno {count} kroků",
  },
};
