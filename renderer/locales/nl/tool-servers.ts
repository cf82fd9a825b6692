/*
 * Supplies the Dutch wording for adding a tool server by address, signing in to it, and later
 * disconnecting or removing it. The texts for adding cover a malformed address, a missing or
 * refused key, an unreachable server and a full list, each with its own message. Texts for servers
 * already added use `{app}` for the name, and some use `{host}` for the address. The object holds
 * no logic and is typed against the English `toolServers` catalogue.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { toolServers as english } from "@/renderer/locales/en/tool-servers";

/**
 * Disconnecting and removing have different ways back, and the dialogs say so: after a disconnect
 * the app must be connected again ("opnieuw koppelt"), after a removal it must be added again
 * ("opnieuw toevoegt"). Keep the two verbs apart when editing. `add.needs_key` says that a key is
 * required, while `add.key_refused` says that the given one was not accepted. The address must
 * include its scheme, as `add.invalid_url` explains and the example in `add.url_placeholder`
 * shows. `{count}` in `add.limit` is the maximum number of servers, so that limit is not fixed in
 * the text.
 */
export const toolServers: TranslationOf<typeof english, "nl"> = {
  "connectors.mcp.action.remove": "Verwijderen",
  "connectors.mcp.add.action": "Toolserver toevoegen",
  "connectors.mcp.add.failed": "De server kon niet worden toegevoegd. Probeer het opnieuw.",
  "connectors.mcp.add.hint": "Alleen als de server erom vraagt.",
  "connectors.mcp.add.invalid_url": "Voer het hele adres in, met https:// of http:// aan het begin.",
  "connectors.mcp.add.key": "Toegangssleutel",
  "connectors.mcp.add.key_refused": "De server accepteert deze sleutel niet.",
  "connectors.mcp.add.limit":
    "Er is ruimte voor {count} toolservers. Verwijder er een om een andere toe te voegen.",
  "connectors.mcp.add.needs_key": "Deze server heeft een sleutel nodig.",
  "connectors.mcp.add.not_configured": "Er kunnen nu geen toolservers worden toegevoegd.",
  "connectors.mcp.add.on_this_mac":
    "Dit adres is van je eigen computer, en die kan Vesk van hieruit niet bereiken.",
  "connectors.mcp.add.sign_in": "{host} wil dat je inlogt.",
  "connectors.mcp.add.submit": "Toevoegen",
  "connectors.mcp.add.title": "Toolserver toevoegen",
  "connectors.mcp.add.unreachable":
    "De server is niet bereikbaar. Controleer het adres en of de server actief is.",
  "connectors.mcp.add.url": "Adres",
  "connectors.mcp.add.url_placeholder": "https://example.com/mcp",
  "connectors.mcp.add.use_connector": "Voor dit adres bestaat een koppeling. Gebruik die.",
  "connectors.mcp.added.description":
    "{app} draait op deze Mac, op {host}. Vesk gebruikt de tools ervan als die helpen.",
  "connectors.mcp.added.unreachable": "{app} is niet bereikbaar. Controleer of de app actief is.",
  "connectors.mcp.connection.ready": "Klaar voor gebruik",
  "connectors.mcp.description": "Vesk gebruikt de tools van deze app als die helpen.",
  "connectors.mcp.dialog.disconnect_message":
    "Vesk kan {app} niet gebruiken totdat je de app opnieuw koppelt.",
  "connectors.mcp.dialog.disconnect_title": "{app} ontkoppelen?",
  "connectors.mcp.dialog.remove_message": "Vesk kan {app} niet gebruiken totdat je de app opnieuw toevoegt.",
  "connectors.mcp.dialog.remove_title": "{app} verwijderen?",
  "connectors.mcp.error.sign_in_unsupported":
    "Vesk kan niet inloggen bij {app}. Werkt de app met een sleutel, voeg de app dan opnieuw toe met een sleutel.",
  "connectors.mcp.sign_in_code_hint": "{app} vraagt in je browser om deze code.",
  "connectors.mcp.status.not_running": "{app} is niet actief.",
  "connectors.mcp.status.open_to_connect": "Open {app} om de app te koppelen.",
  "connectors.mcp.t3.access_hint": "Hiermee kan Vesk je threads in T3 Code lezen, starten en beantwoorden.",
  "connectors.mcp.t3.description": "Vesk volgt je programmeeragents in T3 Code en geeft ze werk.",
  "connectors.mcp.t3.tagline": "Je programmeeragents",
};
