/*
 * Collects Bokmål wording used across tool cards: whom Vesk asked for what, whether something was
 * sent, and how many steps are done. The sentences take a name and, in some cases, a title or
 * source.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

/**
 * "noen" and "flere personer" are lower case so they can stand inside a sentence in place of a
 * name. The possessives follow the thing owned: "kontaktene sine", "posisjonen sin", "hvelvet
 * sitt". The step counts repeat one text because "trinn" is the same in singular and plural.
 */
export const cards: TranslationOf<typeof english, "nb"> = {
  "chat.tool.apple_pass.count": { zero: "{count} pass", one: "{count} kort", other: "{count} kort" },
  "chat.tool.asked.connect": "Vesk ba {name} om å koble til {title}",
  "chat.tool.asked.fill": "Vesk ba {name} om å fylle inn {title}",
  "chat.tool.asked.others": "flere personer",
  "chat.tool.asked.share": "Vesk ba {name} om å dele {source}",
  "chat.tool.asked.share_contacts": "Vesk ba {name} om å dele kontaktene sine",
  "chat.tool.asked.share_location": "Vesk ba {name} om å dele posisjonen sin",
  "chat.tool.asked.share_memory": "Vesk ba {name} om å dele personlige ting Vesk husker",
  "chat.tool.asked.share_wallet": "Vesk ba {name} om å dele noe fra hvelvet sitt",
  "chat.tool.asked.someone": "noen",
  "chat.tool.browser.earlier_steps": {
    zero: "{count} tidligere trinn",
    one: "{count} tidligere trinn",
    other: "{count} tidligere trinn",
  },
  "chat.tool.awaited": "{name} bestemmer",
  "chat.tool.changed": "Dette er endret siden du leste det. Se over det på nytt.",
  "chat.tool.chosen": "Valget ditt",
  "chat.tool.send.failed": "Ikke sendt",
  "chat.tool.send.sending": "Sender …",
  "chat.tool.send.sent": "Sendt",
  "chat.tool.send.unknown": "Kan være sendt",
  "chat.tool.steps_done": {
    zero: "{count} trinn fullført",
    one: "{count} trinn fullført",
    other: "{count} trinn fullført",
  },
};
