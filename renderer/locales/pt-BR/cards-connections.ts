/*
 * Words the connection cards, including the path where Vesk creates an account on the user's
 * behalf and reports it as pending, requested, connected, refused or failed.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * `continue_request` and `register_message` are written in the user's voice, addressed to Vesk,
 * and should stay in the first person. `register_accessibility` begins with the exact text of
 * `register_short`, so speech control users can activate the button by saying its visible label;
 * change the two together.
 */
export const cardsConnections: TranslationOf<typeof english, "pt-BR"> = {
  "chat.tool.connect": "Conectar",
  "chat.tool.connection.connected": "Conectado: {provider}",
  "chat.tool.connection.continue": "Continuar",
  "chat.tool.connection.continue_request": "Conectei {account}. Pode continuar.",
  "chat.tool.connection.disconnected": "Desconectado: {provider}",
  "chat.tool.connection.reconnect_accessibility": "Reconectar {provider}",
  "chat.tool.connection.reconnect_required": "Conecte {account} novamente",
  "chat.tool.connection.register_accessibility": "Criar uma para mim: uma conta em {provider}",
  "chat.tool.connection.register_message": "Crie uma conta em {provider} para mim, por favor.",
  "chat.tool.connection.register_short": "Criar uma para mim",
  "chat.tool.connection.registration_connected": "Sua conta está pronta",
  "chat.tool.connection.registration_failed": "Seu pedido não chegou. Tente novamente.",
  "chat.tool.connection.registration_pending": "Pedindo uma conta…",
  "chat.tool.connection.registration_refused":
    "O Vesk não conseguiu criar uma conta. Você pode conectar a sua.",
  "chat.tool.connection.registration_requested": "O Vesk está criando uma conta para você",
  "chat.tool.connection.update_access": "Atualizar acesso",
};
