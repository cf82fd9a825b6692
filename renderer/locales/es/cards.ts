/*
 * Supplies the `es` text shared by assistant cards: requests made to other people, send states and
 * step counts, the last of these with plural forms.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

/**
 * "alguien" and "algunas personas" are lower case so that they fit mid-sentence, as in "Vesk ha
 * pedido a alguien acceso a su ubicación"; "su" suits one person or several. `send.unknown` says
 * the item may have been sent, which keeps it apart from a plain failure. A step count of 1 reads
 * "1 paso hecho", and 4 reads "4 pasos hechos".
 */
export const cards: TranslationOf<typeof english, "es"> = {
  "chat.tool.apple_pass.count": {
    zero: "{count} pases",
    one: "{count} pase",
    many: "{count} pases",
    other: "{count} pases",
  },
  "chat.tool.asked.connect": "Vesk ha pedido a {name} una conexión con {title}",
  "chat.tool.asked.fill": "Vesk ha pedido a {name} estos datos: {title}",
  "chat.tool.asked.others": "algunas personas",
  "chat.tool.asked.share": "Vesk ha pedido a {name} acceso a {source}",
  "chat.tool.asked.share_contacts": "Vesk ha pedido a {name} acceso a sus contactos",
  "chat.tool.asked.share_location": "Vesk ha pedido a {name} acceso a su ubicación",
  "chat.tool.asked.share_memory": "Vesk ha pedido a {name} acceso a su memoria personal",
  "chat.tool.asked.share_wallet": "Vesk ha pedido a {name} acceso a algo de su bóveda",
  "chat.tool.asked.someone": "alguien",
  "chat.tool.browser.earlier_steps": {
    zero: "{count} pasos anteriores",
    one: "{count} paso anterior",
    many: "{count} pasos anteriores",
    other: "{count} pasos anteriores",
  },
  "chat.tool.awaited": "Decide {name}",
  "chat.tool.changed": "Esto ha cambiado desde que lo leíste. Revísalo otra vez.",
  "chat.tool.chosen": "Tu elección",
  "chat.tool.send.failed": "No enviado",
  "chat.tool.send.sending": "Enviando…",
  "chat.tool.send.sent": "Enviado",
  "chat.tool.send.unknown": "Puede que se haya enviado",
  "chat.tool.steps_done": {
    zero: "{count} pasos hechos",
    one: "{count} paso hecho",
    many: "{count} pasos hechos",
    other: "{count} pasos hechos",
  },
};
