import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

/**
 * "Feito: " and "Por fazer: " end in a space on purpose, since a task's text can follow directly;
 * trimming it would give "Feito:Comprar pão". "{name} enviou um anexo" works for any name because
 * the verb does not change with gender.
 */
export const transcript: TranslationOf<typeof english, "pt-PT"> = {
  "chat.history.failed": "Não foi possível carregar as mensagens. Tenta novamente.",
  "chat.text.code": "Código",
  "chat.text.done": "Feito: ",
  "chat.text.table": "Tabela",
  "chat.text.to_do": "Por fazer: ",
  "chat.transcript.announce.attachment": "{name} enviou um anexo",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "Mensagens",
  "chat.transcript.open_latest": "Ir para as mensagens mais recentes",
  "chat.transcript.scroll_to_newest": "Deslocar até à mensagem mais recente",
  "chat.unsupported.title": "Não é possível mostrar esta mensagem",
};
