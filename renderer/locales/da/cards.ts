/*
 * Supplies the Danish text for cards that show what the assistant asked of people, what was
 * chosen, whether something was sent, and how many steps ran. The object is typed against the
 * English catalogue, which is imported as a type and so adds no English text at run time.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

/**
 * Names in braces are slots and must keep their exact spelling. The two lowercase entries, "nogen"
 * and "nogle personer", can fill {name} mid-sentence, as in "Vesk bad nogen om at dele kontakter".
 * "Trin" is the same in singular and plural, so its three forms match.
 */
export const cards: TranslationOf<typeof english, "da"> = {
  "chat.tool.apple_pass.count": {
    zero: "{count} Wallet-kort",
    one: "{count} Wallet-kort",
    other: "{count} Wallet-kort",
  },
  "chat.tool.asked.connect": "Vesk bad {name} om at forbinde {title}",
  "chat.tool.asked.fill": "Vesk bad {name} om at udfylde {title}",
  "chat.tool.asked.others": "nogle personer",
  "chat.tool.asked.share": "Vesk bad {name} om at dele {source}",
  "chat.tool.asked.share_contacts": "Vesk bad {name} om at dele kontakter",
  "chat.tool.asked.share_location": "Vesk bad {name} om at dele placering",
  "chat.tool.asked.share_memory": "Vesk bad {name} om at dele personlige ting, Vesk husker",
  "chat.tool.asked.share_wallet": "Vesk bad {name} om at dele noget fra boksen",
  "chat.tool.asked.someone": "nogen",
  "chat.tool.browser.earlier_steps": {
    zero: "{count} tidligere trin",
    one: "{count} tidligere trin",
    other: "{count} tidligere trin",
  },
  "chat.tool.awaited": "{name} bestemmer",
  "chat.tool.changed": "Det har ændret sig, siden du læste det. Se det igennem igen.",
  "chat.tool.chosen": "Dit valg",
  "chat.tool.send.failed": "Ikke sendt",
  "chat.tool.send.sending": "Sender…",
  "chat.tool.send.sent": "Sendt",
  "chat.tool.send.unknown": "Måske sendt",
  "chat.tool.steps_done": {
    zero: "{count} trin udført",
    one: "{count} trin udført",
    other: "{count} trin udført",
  },
};
