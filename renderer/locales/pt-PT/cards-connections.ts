/*
 * European Portuguese text for linking an external account, linking it again, or asking the
 * assistant to create one. Registration wording moves from a pending request to a requested one,
 * then to a ready account, a refusal or a request that never arrived.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * continue_request and register_message are written in the user's voice, addressed to the
 * assistant, so they stay in the first person and are not button labels. registration_failed means
 * the request did not arrive and suggests retrying, whereas registration_refused means no account
 * could be created and offers linking an existing one.
 */
export const cardsConnections: TranslationOf<typeof english, "pt-PT"> = {
  "chat.tool.connect": "Ligar",
  "chat.tool.connection.connected": "Ligação feita: {provider}",
  "chat.tool.connection.continue": "Continuar",
  "chat.tool.connection.continue_request": "Já liguei {account}. Continua, por favor.",
  "chat.tool.connection.disconnected": "Sem ligação a {provider}",
  "chat.tool.connection.reconnect_accessibility": "Voltar a ligar {provider}",
  "chat.tool.connection.reconnect_required": "Volta a ligar {account}",
  "chat.tool.connection.register_accessibility": "Criar uma por mim: uma conta {provider}",
  "chat.tool.connection.register_message": "Cria uma conta {provider} para mim, por favor.",
  "chat.tool.connection.register_short": "Criar uma por mim",
  "chat.tool.connection.registration_connected": "A tua conta está pronta",
  "chat.tool.connection.registration_failed": "O teu pedido não chegou. Tenta novamente.",
  "chat.tool.connection.registration_pending": "A pedir uma conta…",
  "chat.tool.connection.registration_refused": "O Vesk não conseguiu criar uma conta. Podes ligar a tua.",
  "chat.tool.connection.registration_requested": "O Vesk está a criar uma conta para ti",
  "chat.tool.connection.update_access": "Atualizar acesso",
};
