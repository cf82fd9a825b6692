/*
 * European Portuguese text for an inbox that shows the Mac's text messages among the user's other
 * conversations. It covers turning the feature on, starting a message, permission problems and
 * sending.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

/**
 * not_sent and unknown must stay distinct. The first is a definite failure and suggests retrying;
 * the second says the message may already have gone, so it asks the user to clear the field and
 * write again, which makes a duplicate a deliberate act. Sentences say "a aplicação Mensagens"
 * because "Mensagens" alone reads as the ordinary noun. The 4000-character limit is written into
 * too_long and needs editing if the limit changes.
 */
export const messagesInbox: TranslationOf<typeof english, "pt-PT"> = {
  "messages_inbox.automation":
    "O Vesk não tem autorização para enviar com a aplicação Mensagens. Podes mudar isso nas Definições do Sistema.",
  "messages_inbox.connect": "Liga a aplicação Mensagens nas definições para veres estas conversas.",
  "messages_inbox.conversation": "Conversa da aplicação Mensagens",
  "messages_inbox.draft_unavailable":
    "Não é possível abrir o que tinhas escrito aqui, por isso a escrita está desativada nesta conversa.",
  "messages_inbox.enable":
    "A caixa de entrada da aplicação Mensagens está desativada. Podes ativá-la nas definições.",
  "messages_inbox.experiments": "Experiências",
  "messages_inbox.flag.description": "As tuas mensagens de texto aparecem entre as tuas conversas.",
  "messages_inbox.flag.title": "Caixa de entrada da aplicação Mensagens",
  "messages_inbox.more_chats": "Mais da aplicação Mensagens",
  "messages_inbox.new_chat": "Nova mensagem de texto",
  "messages_inbox.not_sent": "A aplicação Mensagens não enviou isto. Tenta novamente.",
  "messages_inbox.recipient": "Número de telefone ou e-mail",
  "messages_inbox.recipient_hint": "De uma só pessoa. Um número estrangeiro precisa do indicativo do país.",
  "messages_inbox.refresh_failed": "Não foi possível carregar o que há de novo na aplicação Mensagens.",
  "messages_inbox.title": "Mensagens",
  "messages_inbox.too_long": "É demasiado longo. Usa até 4000 caracteres.",
  "messages_inbox.unknown":
    "Isto pode já ter sido enviado. Para enviares outra vez, limpa o campo e escreve de novo.",
  "sharing.next": "Seguinte",
};
