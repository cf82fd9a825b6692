/*
 * European Portuguese text for cards that ask the user to share accounts or to let a verification
 * code be used. The code approval strings follow one request from question, sender and time
 * through to a warning and a failed reply. Key prefixes differ from the file name, so look strings
 * up by their full key.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsAccess as english } from "@/renderer/locales/en/cards-access";

/**
 * "Partilha feita: {source}" uses a noun before the colon so the wording need not agree in gender
 * or number with whatever fills {source}. The "-las" in accounts_description stands for "contas",
 * so that sentence needs to appear where accounts are already the subject. The caution tells the
 * user what a code can do before they hand it over; keep that meaning when shortening it.
 */
export const cardsAccess: TranslationOf<typeof english, "pt-PT"> = {
  "chat.tool.access.accounts_description": "O Vesk pode usá-las nesta conversa.",
  "chat.tool.access.choose_accounts": "Escolher contas",
  "chat.tool.access.share": "Partilhar",
  "chat.tool.access.shared": "Partilha feita: {source}",
  "chat.tool.access.status.declined": "Recusaste isto.",
  "chat.tool.access.status.expired": "Este pedido expirou.",
  "chat.tool.access.status.waiting": "O Vesk ainda não recebeu a tua resposta.",
  "messages.code_review.caution":
    "Quem tiver o código pode conseguir iniciar sessão em teu nome. Partilha-o apenas se tiveres pedido isto ao Vesk.",
  "messages.code_review.failed": "A tua resposta não chegou. Tenta novamente.",
  "messages.code_review.label": "Aprovação do código de verificação",
  "messages.code_review.question": "O Vesk pode usar este código para {host}?",
  "messages.code_review.received": "Recebido a {time}",
  "messages.code_review.sender": "De {sender}",
  "messages.code_review.unknown_sender": "De um remetente desconhecido",
  "messages.code_review.use": "Usar código",
  "thread_settings.access.connections.wallet_title": "Cofre",
};
