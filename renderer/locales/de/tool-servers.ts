/*
 * Holds the German texts for adding, connecting, using and removing tool servers. The add entries
 * follow an attempt through its form, its refusals and its failures, and the later entries
 * describe a server that has been added, with its sign-in, its status and the dialogs that end its
 * use. A few entries under t3 describe one particular app instead of filling in {app}.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { toolServers as english } from "@/renderer/locales/en/tool-servers";

/**
 * The refusals under add are kept apart because each needs a different response: needs_key asks
 * for a missing key, key_refused rejects the one given, and use_connector sends the person to a
 * connector instead. Disconnecting and removing also differ: the first lasts until the connection
 * is restored, the second until the app is added again. In add.limit, {count} is the allowed
 * maximum, so 10 reads "Mehr als 10 Tool-Server sind nicht möglich"; the plural verb suits a limit
 * above one. {app} and {host} are literal markers whose names must stay unchanged.
 */
export const toolServers: TranslationOf<typeof english, "de"> = {
  "connectors.mcp.action.remove": "Entfernen",
  "connectors.mcp.add.action": "Tool-Server hinzufügen",
  "connectors.mcp.add.failed": "Der Server konnte nicht hinzugefügt werden. Versuch es noch einmal.",
  "connectors.mcp.add.hint": "Nur wenn der Server danach fragt.",
  "connectors.mcp.add.invalid_url": "Gib die ganze Adresse ein, beginnend mit https:// oder http://.",
  "connectors.mcp.add.key": "Zugriffsschlüssel",
  "connectors.mcp.add.key_refused": "Der Server akzeptiert diesen Schlüssel nicht.",
  "connectors.mcp.add.limit":
    "Mehr als {count} Tool-Server sind nicht möglich. Entferne einen, um einen weiteren hinzuzufügen.",
  "connectors.mcp.add.needs_key": "Dieser Server braucht einen Schlüssel.",
  "connectors.mcp.add.not_configured": "Zurzeit lassen sich keine Tool-Server hinzufügen.",
  "connectors.mcp.add.on_this_mac":
    "Diese Adresse ist auf deinem eigenen Computer, und den erreicht Vesk von hier aus nicht.",
  "connectors.mcp.add.sign_in": "{host} möchte, dass du dich anmeldest.",
  "connectors.mcp.add.submit": "Hinzufügen",
  "connectors.mcp.add.title": "Tool-Server hinzufügen",
  "connectors.mcp.add.unreachable": "Der Server ist nicht erreichbar. Prüfe die Adresse und ob er läuft.",
  "connectors.mcp.add.url": "Adresse",
  "connectors.mcp.add.url_placeholder": "https://example.com/mcp",
  "connectors.mcp.add.use_connector": "Für diese Adresse gibt es einen Konnektor. Verwende stattdessen den.",
  "connectors.mcp.added.description":
    "{app} läuft auf diesem Mac unter {host}. Vesk verwendet die Tools darin, wenn sie helfen.",
  "connectors.mcp.added.unreachable": "{app} ist nicht erreichbar. Prüfe, ob die App läuft.",
  "connectors.mcp.connection.ready": "Einsatzbereit",
  "connectors.mcp.description": "Vesk verwendet die Tools dieser App, wenn sie helfen.",
  "connectors.mcp.dialog.disconnect_message":
    "Vesk kann {app} nicht verwenden, bis du die Verbindung wieder herstellst.",
  "connectors.mcp.dialog.disconnect_title": "Verbindung zu {app} trennen?",
  "connectors.mcp.dialog.remove_message":
    "Vesk kann {app} nicht verwenden, bis du die App wieder hinzufügst.",
  "connectors.mcp.dialog.remove_title": "{app} entfernen?",
  "connectors.mcp.error.sign_in_unsupported":
    "Vesk kann sich nicht bei {app} anmelden. Wenn die App einen Schlüssel akzeptiert, füge sie damit noch einmal hinzu.",
  "connectors.mcp.sign_in_code_hint": "{app} fragt in deinem Browser nach diesem Code.",
  "connectors.mcp.status.not_running": "{app} läuft nicht.",
  "connectors.mcp.status.open_to_connect": "Öffne {app}, um die Verbindung herzustellen.",
  "connectors.mcp.t3.access_hint":
    "Damit kann Vesk deine Threads in T3 Code lesen, beginnen und beantworten.",
  "connectors.mcp.t3.description":
    "Vesk behält deine Coding-Agenten in T3 Code im Blick und gibt ihnen Arbeit.",
  "connectors.mcp.t3.tagline": "Deine Coding-Agenten",
};
