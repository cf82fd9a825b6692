/*
 * Provides the Portuguese text for a text-message inbox shown among the app's own conversations,
 * from switching it on to starting a chat and sending. Much of it explains why something can't be
 * done: the inbox is off, sending isn't permitted, a draft can't be opened or a text is too long.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

/**
 * Keep the two send outcomes distinct. "not_sent" states that nothing went out and invites a
 * retry, while "unknown" warns that the text may already have gone and asks for the field to be
 * cleared and rewritten first, since a plain retry could deliver it twice. The 4.000 limit is
 * fixed text with the Brazilian thousands dot, meaning four thousand, so it doesn't follow a limit
 * changed elsewhere.
 */
export const messagesInbox: TranslationOf<typeof english, "pt-BR"> = {
  "messages_inbox.automation":
    "O Vesk não tem permissão para enviar pelo Mensagens. Você pode mudar isso nos Ajustes do Sistema.",
  "messages_inbox.connect": "Conecte o Mensagens nos ajustes para ver estas conversas.",
  "messages_inbox.conversation": "Conversa do Mensagens",
  "messages_inbox.draft_unavailable":
    "Não é possível abrir o que você tinha escrito aqui, então a escrita está desativada nesta conversa.",
  "messages_inbox.enable": "A caixa de entrada do Mensagens está desativada. Você pode ativá-la nos ajustes.",
  "messages_inbox.experiments": "Experimentos",
  "messages_inbox.flag.description": "Suas mensagens de texto aparecem entre as suas conversas.",
  "messages_inbox.flag.title": "Caixa de entrada do Mensagens",
  "messages_inbox.more_chats": "Mais do Mensagens",
  "messages_inbox.new_chat": "Nova mensagem de texto",
  "messages_inbox.not_sent": "O Mensagens não enviou isto. Tente novamente.",
  "messages_inbox.recipient": "Número de telefone ou e-mail",
  "messages_inbox.recipient_hint": "De uma só pessoa. Um número do exterior precisa do código do país.",
  "messages_inbox.refresh_failed": "Não foi possível carregar o que há de novo no Mensagens.",
  "messages_inbox.title": "Mensagens",
  "messages_inbox.too_long": "É longo demais. Use até 4.000 caracteres.",
  "messages_inbox.unknown":
    "Isto talvez já tenha sido enviado. Para enviar novamente, limpe o campo e escreva de novo.",
  "sharing.next": "Avançar",
};
