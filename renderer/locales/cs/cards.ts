import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

export const cards: TranslationOf<typeof english, "cs"> = {
  "chat.tool.apple_pass.count": {
    zero: "{count} průkazů",
    one: "{count} průkaz",
    few: "{count} průkazy",
    many: "{count} průkazu",
    other: "{count} průkazů",
  },
  "chat.tool.asked.connect": "Prosbu od Vesku má {name}: připojit „{title}“",
  "chat.tool.asked.fill": "Prosbu od Vesku má {name}: vyplnit „{title}“",
  "chat.tool.asked.others": "několik lidí",
  "chat.tool.asked.share": "Prosbu od Vesku má {name}: sdílet „{source}“",
  "chat.tool.asked.share_contacts": "Prosbu od Vesku má {name}: sdílet své kontakty",
  "chat.tool.asked.share_location": "Prosbu od Vesku má {name}: sdílet svou polohu",
  "chat.tool.asked.share_memory": "Prosbu od Vesku má {name}: sdílet osobní údaje z paměti Vesku",
  "chat.tool.asked.share_wallet": "Prosbu od Vesku má {name}: sdílet něco ze svého trezoru",
  "chat.tool.asked.someone": "někdo",
  "chat.tool.browser.earlier_steps": {
    zero: "{count} předchozích kroků",
    one: "{count} předchozí krok",
    few: "{count} předchozí kroky",
    many: "{count} předchozího kroku",
    other: "{count} předchozích kroků",
  },
  "chat.tool.steps_done": {
    zero: "Dokončeno {count} kroků",
    one: "Dokončen {count} krok",
    few: "Dokončeny {count} kroky",
    many: "Dokončeno {count} kroku",
    other: "Dokončeno {count} kroků",
  },
};
