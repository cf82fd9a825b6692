/*
 * Supplies the `es` text around message bubbles: delivery state, editing, retrying and who is
 * typing.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

/**
 * In `chat.typing.many`, {count} is the number of people besides {name}. With Ana and a count of 2
 * it reads "Ana y 2 personas más están escribiendo"; the zero form drops the number and uses the
 * singular verb.
 */
export const bubbles: TranslationOf<typeof english, "es"> = {
  "chat.message.action.retry": "Reintentar",
  "chat.message.action.take_back": "Editar",
  "chat.message.edited": "Editado",
  "chat.message.failed": "No entregado",
  "chat.message.receipt.read": "Leído",
  "chat.message.receipt.sent": "Enviado",
  "chat.message.sending": "Enviando…",
  "chat.message.waiting_for_network": "Esperando conexión…",
  "chat.tool.activity.title.working": "Trabajando",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": {
    zero: "{name} está escribiendo",
    one: "{name} y {count} persona más están escribiendo",
    many: "{name} y {count} personas más están escribiendo",
    other: "{name} y {count} personas más están escribiendo",
  },
  "chat.typing.one": "{name} está escribiendo",
  "chat.typing.two": "{first} está escribiendo, {second} también",
  "chat.typing.unnamed": "Escribiendo",
};
