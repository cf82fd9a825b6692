/*
 * Supplies the Italian text for connecting MCP tool servers to Vesk. It follows a server through
 * its life: entering an address and perhaps a key, the reasons adding can fail, signing in,
 * running status, and finally disconnecting or removing it. A last group of strings is written for
 * T3 Code and names that app directly instead of through a slot.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { toolServers as english } from "@/renderer/locales/en/tool-servers";

/**
 * `{app}` and `{host}` are placed without an article, so a name of any gender or first letter
 * fits: "Scollegare {app}?" needs no agreement. The limit message needs no plural forms because
 * "server" does not change in Italian: a count of 1 or 5 both read correctly. Disconnecting and
 * removing carry different consequences in their dialogs, the first lasting until the link is made
 * again and the second until the server is added again. `needs_key` means that a key is required,
 * whereas `key_refused` means that the one given was not accepted.
 */
export const toolServers: TranslationOf<typeof english, "it"> = {
  "connectors.mcp.action.remove": "Rimuovi",
  "connectors.mcp.add.action": "Aggiungi un server di strumenti",
  "connectors.mcp.add.failed": "Impossibile aggiungere il server. Riprova.",
  "connectors.mcp.add.hint": "Solo se il server ne chiede una.",
  "connectors.mcp.add.invalid_url": "Inserisci l’indirizzo completo, che inizi con https:// o http://.",
  "connectors.mcp.add.key": "Chiave di accesso",
  "connectors.mcp.add.key_refused": "Il server non accetta questa chiave.",
  "connectors.mcp.add.limit":
    "C’è posto per {count} server di strumenti. Rimuovine uno per aggiungerne un altro.",
  "connectors.mcp.add.needs_key": "Questo server richiede una chiave.",
  "connectors.mcp.add.not_configured": "Al momento non è possibile aggiungere server di strumenti.",
  "connectors.mcp.add.on_this_mac":
    "Questo indirizzo è sul tuo computer, che Vesk non può raggiungere da qui.",
  "connectors.mcp.add.sign_in": "{host} ti chiede di accedere.",
  "connectors.mcp.add.submit": "Aggiungi",
  "connectors.mcp.add.title": "Aggiungi un server di strumenti",
  "connectors.mcp.add.unreachable":
    "Il server non è raggiungibile. Controlla l’indirizzo e che il server sia in esecuzione.",
  "connectors.mcp.add.url": "Indirizzo",
  "connectors.mcp.add.url_placeholder": "https://example.com/mcp",
  "connectors.mcp.add.use_connector": "Per questo indirizzo c’è un connettore. Usa quello.",
  "connectors.mcp.added.description":
    "{app} è in esecuzione su questo Mac, all’indirizzo {host}. Vesk ne usa gli strumenti quando servono.",
  "connectors.mcp.added.unreachable": "{app} non è raggiungibile. Controlla che sia in esecuzione.",
  "connectors.mcp.connection.ready": "Pronto all’uso",
  "connectors.mcp.description": "Vesk usa gli strumenti di questa app quando servono.",
  "connectors.mcp.dialog.disconnect_message": "Vesk non potrà usare {app} finché non ripeti il collegamento.",
  "connectors.mcp.dialog.disconnect_title": "Scollegare {app}?",
  "connectors.mcp.dialog.remove_message": "Vesk non potrà usare {app} finché non l’aggiungi di nuovo.",
  "connectors.mcp.dialog.remove_title": "Rimuovere {app}?",
  "connectors.mcp.error.sign_in_unsupported":
    "Vesk non può accedere a {app}. Se accetta una chiave, aggiungi di nuovo il server con quella.",
  "connectors.mcp.sign_in_code_hint": "{app} chiede questo codice nel browser.",
  "connectors.mcp.status.not_running": "{app} non è in esecuzione.",
  "connectors.mcp.status.open_to_connect": "Apri {app} per fare il collegamento.",
  "connectors.mcp.t3.access_hint":
    "Così Vesk può leggere le tue discussioni in T3 Code, avviarne di nuove e rispondere.",
  "connectors.mcp.t3.description":
    "Vesk segue i tuoi agenti di programmazione in T3 Code e assegna loro del lavoro.",
  "connectors.mcp.t3.tagline": "I tuoi agenti di programmazione",
};
