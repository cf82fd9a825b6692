/*
 * Provides the Romanian text for cards that report what the assistant did or asked for: requests
 * to another participant, browser steps, finished steps and the state of a send. Sentences take
 * their variable parts through tokens in braces, and counted items are tables of plural forms. The
 * send states keep a certain failure apart from an uncertain one, where the message may have gone
 * out.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

/**
 * In the "a cerut ca {name} să…" sentences the verbs have the same form for singular and plural,
 * so one name, "alt participant" or "alți participanți" fits unchanged. Those two phrases are
 * lower case to suit the middle of a sentence.
 */
export const cards: TranslationOf<typeof english, "ro"> = {
  "chat.tool.apple_pass.count": {
    zero: "{count} permise",
    one: "{count} card",
    few: "{count} carduri",
    other: "{count} de carduri",
  },
  "chat.tool.asked.connect": "Vesk a cerut ca {name} să conecteze {title}",
  "chat.tool.asked.fill": "Vesk a cerut ca {name} să completeze {title}",
  "chat.tool.asked.others": "alți participanți",
  "chat.tool.asked.share": "Vesk a cerut ca {name} să partajeze {source}",
  "chat.tool.asked.share_contacts": "Vesk a cerut ca {name} să-și partajeze contactele",
  "chat.tool.asked.share_location": "Vesk a cerut ca {name} să-și partajeze localizarea",
  "chat.tool.asked.share_memory": "Vesk a cerut ca {name} să permită folosirea memoriei personale",
  "chat.tool.asked.share_wallet": "Vesk a cerut ca {name} să partajeze ceva din propriul seif",
  "chat.tool.asked.someone": "alt participant",
  "chat.tool.browser.earlier_steps": {
    zero: "{count} pași anteriori",
    one: "{count} pas anterior",
    few: "{count} pași anteriori",
    other: "{count} de pași anteriori",
  },
  "chat.tool.awaited": "{name} decide",
  "chat.tool.changed": "Conținutul s-a schimbat de când l-ai citit. Verifică-l din nou.",
  "chat.tool.chosen": "Alegerea ta",
  "chat.tool.send.failed": "Netrimis",
  "chat.tool.send.sending": "Se trimite…",
  "chat.tool.send.sent": "Trimis",
  "chat.tool.send.unknown": "Poate a fost trimis",
  "chat.tool.steps_done": {
    zero: "{count} pași finalizați",
    one: "{count} pas finalizat",
    few: "{count} pași finalizați",
    other: "{count} de pași finalizați",
  },
};
