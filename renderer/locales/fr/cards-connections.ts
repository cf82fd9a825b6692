/*
 * Supplies the French text for cards that connect, reconnect or create an account with a provider,
 * including the messages sent back into the conversation.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * Point of view changes between entries. In the continue and register messages the user speaks, so
 * "tu" is the assistant; in the status lines "ton compte" belongs to the user. The accessible
 * register label begins with the visible text "M’en créer un", which lets voice control match what
 * is on screen, so change both together.
 */
export const cardsConnections: TranslationOf<typeof english, "fr"> = {
  "chat.tool.connect": "Connecter",
  "chat.tool.connection.connected": "Connexion établie : {provider}",
  "chat.tool.connection.continue": "Continuer",
  "chat.tool.connection.continue_request": "J’ai connecté {account}. Tu peux continuer.",
  "chat.tool.connection.disconnected": "Déconnexion effectuée : {provider}",
  "chat.tool.connection.reconnect_accessibility": "Reconnecter {provider}",
  "chat.tool.connection.reconnect_required": "Reconnecter {account}",
  "chat.tool.connection.register_accessibility": "M’en créer un : un compte {provider}",
  "chat.tool.connection.register_message": "Crée-moi un compte {provider}, s’il te plaît.",
  "chat.tool.connection.register_short": "M’en créer un",
  "chat.tool.connection.registration_connected": "Ton compte est prêt",
  "chat.tool.connection.registration_failed": "Ta demande n’est pas passée. Réessaie.",
  "chat.tool.connection.registration_pending": "Demande d’un compte…",
  "chat.tool.connection.registration_refused": "Vesk n’a pas pu créer de compte. Tu peux connecter le tien.",
  "chat.tool.connection.registration_requested": "Vesk crée un compte pour toi",
  "chat.tool.connection.update_access": "Mettre à jour l’accès",
};
