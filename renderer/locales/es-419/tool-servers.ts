/*
 * Holds the Latin American Spanish wording for adding, connecting and removing tool servers, keyed
 * by the same dotted ids as the English catalogue. The English section comes in through `import
 * type`, so it shapes the check at compile time and leaves no import behind at run time. The
 * object is plain data built once when the module loads. Names in braces such as {app} or {host}
 * are slots inside a sentence, so they keep their spelling while the words around them change.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { toolServers as english } from "@/renderer/locales/en/tool-servers";

/**
 * Disconnecting and removing stay distinct: the first message says the app must be connected
 * again, the second that it must be added again. Both repeat "la app" instead of using a pronoun,
 * so the sentence holds whatever the gender of the name in {app}. The key messages also differ:
 * the hint marks the key as optional, `needs_key` says one is missing, and `key_refused` says the
 * one given was rejected.
 */
export const toolServers: TranslationOf<typeof english, "es-419"> = {
  "connectors.mcp.action.remove": "Quitar",
  "connectors.mcp.add.action": "Agregar un servidor de herramientas",
  "connectors.mcp.add.failed": "No se pudo agregar el servidor. Vuelve a intentarlo.",
  "connectors.mcp.add.hint": "Solo si el servidor la pide.",
  "connectors.mcp.add.invalid_url": "Escribe la dirección completa, empezando por https:// o http://.",
  "connectors.mcp.add.key": "Clave de acceso",
  "connectors.mcp.add.key_refused": "El servidor no acepta esta clave.",
  "connectors.mcp.add.limit":
    "Hay espacio para {count} servidores de herramientas. Quita uno para agregar otro.",
  "connectors.mcp.add.needs_key": "Este servidor necesita una clave.",
  "connectors.mcp.add.not_configured": "Por el momento no se pueden agregar servidores de herramientas.",
  "connectors.mcp.add.on_this_mac":
    "Esta dirección está en tu propia computadora, a la que Vesk no puede llegar desde aquí.",
  "connectors.mcp.add.sign_in": "{host} te pide iniciar sesión.",
  "connectors.mcp.add.submit": "Agregar",
  "connectors.mcp.add.title": "Agregar un servidor de herramientas",
  "connectors.mcp.add.unreachable":
    "No se puede acceder al servidor. Revisa su dirección y que esté en funcionamiento.",
  "connectors.mcp.add.url": "Dirección",
  "connectors.mcp.add.url_placeholder": "https://example.com/mcp",
  "connectors.mcp.add.use_connector": "Hay un conector para esta dirección. Usa ese en su lugar.",
  "connectors.mcp.added.description":
    "{app} se ejecuta en esta Mac, en {host}. Vesk usa sus herramientas cuando ayudan.",
  "connectors.mcp.added.unreachable": "No se puede acceder a {app}. Revisa que esté en funcionamiento.",
  "connectors.mcp.connection.ready": "Todo listo para usar",
  "connectors.mcp.description": "Vesk usa las herramientas de esta app cuando ayudan.",
  "connectors.mcp.dialog.disconnect_message": "Vesk no podrá usar {app} hasta que vuelvas a conectar la app.",
  "connectors.mcp.dialog.disconnect_title": "¿Desconectar {app}?",
  "connectors.mcp.dialog.remove_message": "Vesk no podrá usar {app} hasta que vuelvas a agregar la app.",
  "connectors.mcp.dialog.remove_title": "¿Quitar {app}?",
  "connectors.mcp.error.sign_in_unsupported":
    "Vesk no puede iniciar sesión en {app}. Si acepta una clave, vuelve a agregar la app con una.",
  "connectors.mcp.sign_in_code_hint": "{app} te pide este código en tu navegador.",
  "connectors.mcp.status.not_running": "{app} no está en funcionamiento.",
  "connectors.mcp.status.open_to_connect": "Abre {app} para conectar la app.",
  "connectors.mcp.t3.access_hint": "Esto permite que Vesk lea, inicie y responda tus hilos en T3 Code.",
  "connectors.mcp.t3.description": "Vesk sigue a tus agentes de programación en T3 Code y les da trabajo.",
  "connectors.mcp.t3.tagline": "Tus agentes de programación",
};
