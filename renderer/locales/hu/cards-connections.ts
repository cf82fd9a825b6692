/*
 * Supplies the Hungarian text for cards that connect an account, reconnect it, or ask the
 * assistant to create one.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * A failed registration means the request did not get through and can be tried again; a refused
 * one means no account was created, so the text points to connecting an existing one. The
 * continue_request and register_message texts are worded as the user's own messages and should
 * keep that voice.
 */
export const cardsConnections: TranslationOf<typeof english, "hu"> = {
  "chat.tool.connect": "Csatlakoztatás",
  "chat.tool.connection.connected": "{provider}: csatlakoztatva",
  "chat.tool.connection.continue": "Folytatás",
  "chat.tool.connection.continue_request": "Csatlakoztattam ezt: {account}. Folytasd, kérlek.",
  "chat.tool.connection.disconnected": "{provider}: leválasztva",
  "chat.tool.connection.reconnect_accessibility": "{provider} újracsatlakoztatása",
  "chat.tool.connection.reconnect_required": "Csatlakoztasd újra ezt: {account}",
  "chat.tool.connection.register_accessibility": "Hozz létre nekem egyet: {provider} fiók",
  "chat.tool.connection.register_message": "Kérlek, hozz létre nekem egy {provider} fiókot.",
  "chat.tool.connection.register_short": "Hozz létre nekem egyet",
  "chat.tool.connection.registration_connected": "Kész a fiókod",
  "chat.tool.connection.registration_failed": "Nem sikerült eljuttatni a kérésedet. Próbáld újra.",
  "chat.tool.connection.registration_pending": "Fiók kérése…",
  "chat.tool.connection.registration_refused":
    "Nem sikerült fiókot létrehozni. Csatlakoztathatod a sajátodat.",
  "chat.tool.connection.registration_requested": "A Vesk fiókot hoz létre neked",
  "chat.tool.connection.update_access": "Hozzáférés módosítása",
};
