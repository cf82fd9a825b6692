/*
 * Holds the European Portuguese text shown around chat messages: delivery state, retry and edit
 * actions, and who is typing. Status words such as "Lida", "Enviada" and "Editada" are feminine
 * because they describe a "mensagem".
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

/**
 * In chat.typing.many, {count} is the number of people besides {name}, not the total. Three people
 * typing therefore means one name and a count of 2: "{name} e mais 2 pessoas estão a escrever".
 * Passing the total would overstate it by one. The zero form drops the count and uses the singular
 * verb, giving the same sentence as chat.typing.one. The take_back action is labelled "Editar", so
 * its key does not match the word on screen.
 */
export const bubbles: TranslationOf<typeof english, "pt-PT"> = {
  "chat.message.action.retry": "Tentar novamente",
  "chat.message.action.take_back": "Editar",
  "chat.message.edited": "Editada",
  "chat.message.failed": "Não entregue",
  "chat.message.receipt.read": "Lida",
  "chat.message.receipt.sent": "Enviada",
  "chat.message.sending": "A enviar…",
  "chat.message.waiting_for_network": "À espera da rede…",
  "chat.tool.activity.title.working": "A trabalhar",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": {
    zero: "{name} está a escrever",
    one: "{name} e mais {count} pessoa estão a escrever",
    many: "{name} e mais {count} pessoas estão a escrever",
    other: "{name} e mais {count} pessoas estão a escrever",
  },
  "chat.typing.one": "{name} está a escrever",
  "chat.typing.two": "{first} e {second} estão a escrever",
  "chat.typing.unnamed": "A escrever",
};
