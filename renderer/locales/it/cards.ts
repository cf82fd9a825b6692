/*
 * Italian text shared by several kinds of card: requests the assistant makes to other people,
 * delivery status, and counts of steps and passes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

/**
 * The others and someone entries are lower case so that they can fill {name} in mid-sentence, as
 * in «ha chiesto a qualcuno di condividere i contatti». Delivery status is built on the noun
 * invio, which keeps «Invio riuscito» correct whatever the gender of the thing sent. An unknown
 * result stays apart from a failed one, since the item may have arrived. Pass does not change in
 * the plural, hence four equal forms, while steps inflect: 1 passaggio, 4 passaggi.
 */
export const cards: TranslationOf<typeof english, "it"> = {
  "chat.tool.apple_pass.count": {
    zero: "{count} pass",
    one: "{count} pass",
    many: "{count} pass",
    other: "{count} pass",
  },
  "chat.tool.asked.connect": "Vesk ha chiesto a {name} di collegare {title}",
  "chat.tool.asked.fill": "Vesk ha chiesto a {name} di compilare {title}",
  "chat.tool.asked.others": "alcune persone",
  "chat.tool.asked.share": "Vesk ha chiesto a {name} di condividere {source}",
  "chat.tool.asked.share_contacts": "Vesk ha chiesto a {name} di condividere i contatti",
  "chat.tool.asked.share_location": "Vesk ha chiesto a {name} di condividere la posizione",
  "chat.tool.asked.share_memory": "Vesk ha chiesto a {name} di poter condividere ciò che ne ricorda",
  "chat.tool.asked.share_wallet": "Vesk ha chiesto a {name} di condividere qualcosa dalla cassaforte",
  "chat.tool.asked.someone": "qualcuno",
  "chat.tool.browser.earlier_steps": {
    zero: "{count} passaggi precedenti",
    one: "{count} passaggio precedente",
    many: "{count} passaggi precedenti",
    other: "{count} passaggi precedenti",
  },
  "chat.tool.awaited": "Decide {name}",
  "chat.tool.changed": "Il contenuto è cambiato da quando l’hai letto. Controllalo di nuovo.",
  "chat.tool.chosen": "La tua scelta",
  "chat.tool.send.failed": "Invio non riuscito",
  "chat.tool.send.sending": "Invio…",
  "chat.tool.send.sent": "Invio riuscito",
  "chat.tool.send.unknown": "Invio non confermato",
  "chat.tool.steps_done": {
    zero: "{count} passaggi completati",
    one: "{count} passaggio completato",
    many: "{count} passaggi completati",
    other: "{count} passaggi completati",
  },
};
