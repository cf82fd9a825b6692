/*
 * Words the account connection card in Romanian, including the path where Vesk is asked to create
 * an account instead of linking an existing one.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsConnections as english } from "@/renderer/locales/en/cards-connections";

/**
 * register_accessibility starts with the exact words of register_short, so a spoken label still
 * contains what is shown on screen; edit both together. continue_request and register_message
 * speak as the reader addressing Vesk, unlike the status lines around them. registration_failed
 * means the request did not arrive and can be tried again, whereas registration_refused means no
 * account could be created and offers linking one's own.
 */
export const cardsConnections: TranslationOf<typeof english, "ro"> = {
  "chat.tool.connect": "Conectează",
  "chat.tool.connection.connected": "{provider} este conectat",
  "chat.tool.connection.continue": "Continuă",
  "chat.tool.connection.continue_request": "Am conectat {account}. Te rog să continui.",
  "chat.tool.connection.disconnected": "{provider} este deconectat",
  "chat.tool.connection.reconnect_accessibility": "Reconectează {provider}",
  "chat.tool.connection.reconnect_required": "Conectează din nou {account}",
  "chat.tool.connection.register_accessibility": "Creează unul pentru mine: un cont {provider}",
  "chat.tool.connection.register_message": "Te rog să-mi creezi un cont {provider}.",
  "chat.tool.connection.register_short": "Creează unul pentru mine",
  "chat.tool.connection.registration_connected": "Contul tău este gata",
  "chat.tool.connection.registration_failed": "Cererea ta nu a ajuns. Încearcă din nou.",
  "chat.tool.connection.registration_pending": "Se cere un cont…",
  "chat.tool.connection.registration_refused": "Vesk nu a putut crea un cont. Îl poți conecta pe al tău.",
  "chat.tool.connection.registration_requested": "Vesk îți creează un cont",
  "chat.tool.connection.update_access": "Actualizează accesul",
};
