/*
 * Supplies the Latin American Spanish texts for cards that show what the assistant asked of other
 * people, how a send turned out and how many steps were done. The requests are whole sentences
 * with slots for the person and the thing asked for, so each can keep its own Spanish word order.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

/**
 * "algunas personas" and "alguien" are lowercase so that they also read correctly in the {name}
 * slot, as in "Vesk pidió a alguien acceso a su ubicación". A send has separate texts for failed
 * and for possibly sent; merging them would tell users to treat an uncertain send as a failure.
 */
export const cards: TranslationOf<typeof english, "es-419"> = {
  "chat.tool.apple_pass.count": {
    zero: "{count} pases",
    one: "{count} pase",
    many: "{count} pases",
    other: "{count} pases",
  },
  "chat.tool.asked.connect": "Vesk pidió a {name} una conexión con {title}",
  "chat.tool.asked.fill": "Vesk pidió a {name} estos datos: {title}",
  "chat.tool.asked.others": "algunas personas",
  "chat.tool.asked.share": "Vesk pidió a {name} acceso a {source}",
  "chat.tool.asked.share_contacts": "Vesk pidió a {name} acceso a sus contactos",
  "chat.tool.asked.share_location": "Vesk pidió a {name} acceso a su ubicación",
  "chat.tool.asked.share_memory": "Vesk pidió a {name} acceso a su memoria personal",
  "chat.tool.asked.share_wallet": "Vesk pidió a {name} acceso a algo de su bóveda",
  "chat.tool.asked.someone": "alguien",
  "chat.tool.browser.earlier_steps": {
    zero: "{count} pasos anteriores",
    one: "{count} paso anterior",
    many: "{count} pasos anteriores",
    other: "{count} pasos anteriores",
  },
  "chat.tool.awaited": "Decide {name}",
  "chat.tool.changed": "Esto cambió desde que lo leíste. Revísalo de nuevo.",
  "chat.tool.chosen": "Tu elección",
  "chat.tool.send.failed": "No se envió",
  "chat.tool.send.sending": "Enviando…",
  "chat.tool.send.sent": "Enviado",
  "chat.tool.send.unknown": "Es posible que se haya enviado",
  "chat.tool.steps_done": {
    zero: "{count} pasos completados",
    one: "{count} paso completado",
    many: "{count} pasos completados",
    other: "{count} pasos completados",
  },
};
