/*
 * Gives the Danish text for adding, connecting and removing MCP tool servers, with their sign-in
 * and running status. Adding a server has a separate message for each kind of refusal, such as an
 * incomplete address, a missing or rejected key, or a server that cannot be reached. The last
 * group describes the T3 Code connection.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { toolServers as english } from "@/renderer/locales/en/tool-servers";

/**
 * After naming {app}, sentences refer back to it as "appen", so the grammar holds whatever name is
 * filled in. The two dialogs differ in the way back: a disconnected app is connected again, a
 * removed one must be added again. needs_key means no key was accepted yet, while key_refused
 * concerns the key that was given. The hint "Kun hvis serveren beder om en" relies on the key
 * label for what "en" refers to. The limit entry is one plural sentence, as in "Der er plads til
 * 10 værktøjsservere".
 */
export const toolServers: TranslationOf<typeof english, "da"> = {
  "connectors.mcp.action.remove": "Fjern",
  "connectors.mcp.add.action": "Tilføj en værktøjsserver",
  "connectors.mcp.add.failed": "Serveren kunne ikke tilføjes. Prøv igen.",
  "connectors.mcp.add.hint": "Kun hvis serveren beder om en.",
  "connectors.mcp.add.invalid_url": "Indtast hele adressen med https:// eller http:// foran.",
  "connectors.mcp.add.key": "Nøgle til serveren",
  "connectors.mcp.add.key_refused": "Serveren tager ikke imod denne nøgle.",
  "connectors.mcp.add.limit": "Der er plads til {count} værktøjsservere. Fjern en for at tilføje en anden.",
  "connectors.mcp.add.needs_key": "Denne server kræver en nøgle.",
  "connectors.mcp.add.not_configured": "Værktøjsservere kan ikke tilføjes i øjeblikket.",
  "connectors.mcp.add.on_this_mac": "Denne adresse er på din egen computer, og den kan Vesk ikke nå herfra.",
  "connectors.mcp.add.sign_in": "{host} beder dig om at logge ind.",
  "connectors.mcp.add.submit": "Tilføj",
  "connectors.mcp.add.title": "Tilføj en værktøjsserver",
  "connectors.mcp.add.unreachable": "Serveren kan ikke nås. Tjek adressen, og at serveren kører.",
  "connectors.mcp.add.url": "Adresse",
  "connectors.mcp.add.url_placeholder": "https://example.com/mcp",
  "connectors.mcp.add.use_connector": "Der findes en forbindelse til denne adresse. Brug den i stedet.",
  "connectors.mcp.added.description":
    "{app} kører på denne Mac, på {host}. Vesk bruger appens værktøjer, når de kan hjælpe.",
  "connectors.mcp.added.unreachable": "{app} kan ikke nås. Tjek, at appen kører.",
  "connectors.mcp.connection.ready": "Klar til brug",
  "connectors.mcp.description": "Vesk bruger appens værktøjer, når de kan hjælpe.",
  "connectors.mcp.dialog.disconnect_message": "Vesk kan ikke bruge {app}, før du forbinder appen igen.",
  "connectors.mcp.dialog.disconnect_title": "Vil du frakoble {app}?",
  "connectors.mcp.dialog.remove_message": "Vesk kan ikke bruge {app}, før du tilføjer appen igen.",
  "connectors.mcp.dialog.remove_title": "Vil du fjerne {app}?",
  "connectors.mcp.error.sign_in_unsupported":
    "Vesk kan ikke logge ind på {app}. Hvis appen tager imod en nøgle, så tilføj den igen med en.",
  "connectors.mcp.sign_in_code_hint": "{app} beder om denne kode i din browser.",
  "connectors.mcp.status.not_running": "{app} kører ikke.",
  "connectors.mcp.status.open_to_connect": "Åbn {app} for at forbinde.",
  "connectors.mcp.t3.access_hint":
    "Det giver Vesk adgang til at læse, starte og besvare dine tråde i T3 Code.",
  "connectors.mcp.t3.description": "Vesk følger dine kodeagenter i T3 Code og giver dem arbejde.",
  "connectors.mcp.t3.tagline": "Dine kodeagenter",
};
