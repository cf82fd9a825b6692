/*
 * Provides wording shared across tool cards: whom the assistant asked for something, how far its
 * steps have got, and whether a sending went through.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

/**
 * "някого" is the object form of "някой", as needed after "помоли": "помоли някого за споделяне на
 * контакти". The unknown send state is kept apart from failed because the message may have gone
 * out. In the plural entries the adjective changes with the noun, "1 готова стъпка" but "3 готови
 * стъпки", so both words must be edited together.
 */
export const cards: TranslationOf<typeof english, "bg"> = {
  "chat.tool.apple_pass.count": { zero: "{count} карти", one: "{count} карта", other: "{count} карти" },
  "chat.tool.asked.connect": "Vesk помоли {name} за свързване на {title}",
  "chat.tool.asked.fill": "Vesk помоли {name} за попълване на {title}",
  "chat.tool.asked.others": "няколко души",
  "chat.tool.asked.share": "Vesk помоли {name} за споделяне на {source}",
  "chat.tool.asked.share_contacts": "Vesk помоли {name} за споделяне на контакти",
  "chat.tool.asked.share_location": "Vesk помоли {name} за споделяне на местоположение",
  "chat.tool.asked.share_memory": "Vesk помоли {name} за споделяне на запомнени лични данни",
  "chat.tool.asked.share_wallet": "Vesk помоли {name} за споделяне на нещо от личния трезор",
  "chat.tool.asked.someone": "някого",
  "chat.tool.browser.earlier_steps": {
    zero: "{count} предишни стъпки",
    one: "{count} предишна стъпка",
    other: "{count} предишни стъпки",
  },
  "chat.tool.awaited": "{name} решава",
  "chat.tool.changed": "Това се промени, откакто го прочетохте. Проверете го отново.",
  "chat.tool.chosen": "Вашият избор",
  "chat.tool.send.failed": "Неуспешно изпращане",
  "chat.tool.send.sending": "Изпраща се…",
  "chat.tool.send.sent": "Изпратено",
  "chat.tool.send.unknown": "Изпращането не е потвърдено",
  "chat.tool.steps_done": {
    zero: "{count} готови стъпки",
    one: "{count} готова стъпка",
    other: "{count} готови стъпки",
  },
};
