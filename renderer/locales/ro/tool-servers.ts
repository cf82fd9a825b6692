/*
 * Supplies the Romanian wording for connecting tool servers: the form that adds one by address and
 * optional key, its failure messages, the connection states, the confirmation dialogs and the T3
 * Code texts. The object is a flat map from dotted message keys to strings, and names in braces
 * mark places for values known at display time. The English module is imported as a type, so it
 * shapes the checking of this map but adds nothing at run time.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { toolServers as english } from "@/renderer/locales/en/tool-servers";

/**
 * Some strings lean on their neighbours. "una" in the add.hint text refers to "cheie" in add.key,
 * so a new noun there needs a matching pronoun here. The limit message puts {count} after the
 * verb, which spares it plural forms: a count of 10 ends the first sentence with "este 10." The
 * two dialog messages differ on purpose, since disconnecting asks the user to connect the app
 * again while removing asks them to add it again. Keep {app}, {host} and {count} spelled as they
 * are, because they are names and not words to translate.
 */
export const toolServers: TranslationOf<typeof english, "ro"> = {
  "connectors.mcp.action.remove": "Elimină",
  "connectors.mcp.add.action": "Adaugă un server de instrumente",
  "connectors.mcp.add.failed": "Nu s-a putut adăuga serverul. Încearcă din nou.",
  "connectors.mcp.add.hint": "Doar dacă serverul cere una.",
  "connectors.mcp.add.invalid_url": "Introdu adresa întreagă, începând cu https:// sau http://.",
  "connectors.mcp.add.key": "Cheie pentru server",
  "connectors.mcp.add.key_refused": "Serverul nu acceptă această cheie.",
  "connectors.mcp.add.limit":
    "Numărul maxim de servere de instrumente este {count}. Elimină unul ca să adaugi altul.",
  "connectors.mcp.add.needs_key": "Acest server are nevoie de o cheie.",
  "connectors.mcp.add.not_configured": "Momentan nu se pot adăuga servere de instrumente.",
  "connectors.mcp.add.on_this_mac":
    "Această adresă este pe computerul tău, unde Vesk nu poate ajunge de aici.",
  "connectors.mcp.add.sign_in": "{host} îți cere să intri în cont.",
  "connectors.mcp.add.submit": "Adaugă",
  "connectors.mcp.add.title": "Adaugă un server de instrumente",
  "connectors.mcp.add.unreachable": "Serverul nu poate fi contactat. Verifică-i adresa și dacă este pornit.",
  "connectors.mcp.add.url": "Adresă",
  "connectors.mcp.add.url_placeholder": "https://example.com/mcp",
  "connectors.mcp.add.use_connector": "Există un conector pentru această adresă. Folosește-l pe acela.",
  "connectors.mcp.added.description":
    "{app} rulează pe acest Mac, la {host}. Vesk îi folosește instrumentele când sunt de ajutor.",
  "connectors.mcp.added.unreachable": "{app} nu poate fi contactat. Verifică dacă este pornit.",
  "connectors.mcp.connection.ready": "Gata de folosit",
  "connectors.mcp.description": "Vesk folosește instrumentele acestei aplicații când sunt de ajutor.",
  "connectors.mcp.dialog.disconnect_message":
    "Vesk nu va putea folosi {app} până când nu conectezi din nou aplicația.",
  "connectors.mcp.dialog.disconnect_title": "Deconectezi {app}?",
  "connectors.mcp.dialog.remove_message":
    "Vesk nu va putea folosi {app} până când nu adaugi din nou aplicația.",
  "connectors.mcp.dialog.remove_title": "Elimini {app}?",
  "connectors.mcp.error.sign_in_unsupported":
    "Vesk nu poate intra în contul {app}. Dacă aplicația acceptă o cheie, adaug-o din nou, cu cheie.",
  "connectors.mcp.sign_in_code_hint": "{app} îți cere acest cod în browser.",
  "connectors.mcp.status.not_running": "{app} nu rulează.",
  "connectors.mcp.status.open_to_connect": "Deschide {app} ca să conectezi aplicația.",
  "connectors.mcp.t3.access_hint":
    "Astfel, Vesk îți poate citi firele de conversație din T3 Code, poate începe altele și poate răspunde în ele.",
  "connectors.mcp.t3.description": "Vesk îți urmărește agenții de programare din T3 Code și le dă de lucru.",
  "connectors.mcp.t3.tagline": "Agenții tăi de programare",
};
