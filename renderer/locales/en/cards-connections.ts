import type { Catalogue } from "@/renderer/locales/catalogue";

/** The assistant asks for an account at another service. */
export const cardsConnections = {
  "chat.tool.connect": "Connect",
  "chat.tool.connection.connected": "{provider} connected",
  "chat.tool.connection.continue": "Continue",
  "chat.tool.connection.continue_request": "I’ve connected {account}. Please go on.",
  "chat.tool.connection.disconnected": "{provider} is disconnected",
  "chat.tool.connection.reconnect_accessibility": "Reconnect {provider}",
  "chat.tool.connection.reconnect_required": "Connect {account} again",
  "chat.tool.connection.register_accessibility": "Create one for me: a {provider} account",
  "chat.tool.connection.register_message": "Please create a {provider} account for me.",
  "chat.tool.connection.register_short": "Create one for me",
  "chat.tool.connection.registration_connected": "Your account is ready",
  "chat.tool.connection.registration_failed": "Your request didn’t get through. Try again.",
  "chat.tool.connection.registration_pending": "Asking for an account…",
  "chat.tool.connection.registration_refused": "Vesk couldn’t create an account. You can connect your own.",
  "chat.tool.connection.registration_requested": "Vesk is creating an account for you",
  "chat.tool.connection.update_access": "Update access",
} as const satisfies Catalogue;
