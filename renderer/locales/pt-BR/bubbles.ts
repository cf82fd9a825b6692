/*
 * Provides the short status labels around chat messages, such as delivery, editing and typing.
 * "Editada", "Lida" and "Enviada" are feminine because they describe "mensagem".
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

/**
 * In `chat.typing.many`, `{count}` is the number of people besides `{name}`. A count of 1 already
 * means two people, so the `one` form keeps the plural verb "estão"; a count of 0 leaves only the
 * named person and switches to "está".
 */
export const bubbles: TranslationOf<typeof english, "pt-BR"> = {
  "chat.message.action.retry": "Tentar novamente",
  "chat.message.action.take_back": "Editar",
  "chat.message.edited": "Editada",
  "chat.message.failed": "Não entregue",
  "chat.message.receipt.read": "Lida",
  "chat.message.receipt.sent": "Enviada",
  "chat.message.sending": "Enviando…",
  "chat.message.waiting_for_network": "Aguardando a rede…",
  "chat.tool.activity.title.working": "Trabalhando",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": {
    zero: "{name} está digitando",
    one: "{name} e mais {count} pessoa estão digitando",
    many: "{name} e mais {count} pessoas estão digitando",
    other: "{name} e mais {count} pessoas estão digitando",
  },
  "chat.typing.one": "{name} está digitando",
  "chat.typing.two": "{first} e {second} estão digitando",
  "chat.typing.unnamed": "Digitando",
};
