/*
 * Supplies the Spanish text for connecting a tool server: entering its address and optional key,
 * the errors that can follow, the connection status, and disconnecting or removing it. Errors are
 * split by cause, so a malformed address, an unreachable server, a needed key and a refused key
 * each tell the user something different. {host} stands for where the server is and {app} for the
 * connected app's name.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { toolServers as english } from "@/renderer/locales/en/tool-servers";

/**
 * Disconnecting and removing have separate warnings because the way back differs: the first lasts
 * until the connection is restored, the second until the app is added again. Since {app} can be a
 * name of either gender, sentences repeat "la app" where a pronoun would have to agree with it. In
 * the key hint, "la" refers to "clave", so changing that noun to a masculine one means changing
 * the pronoun too. The URL placeholder is a sample address in the expected form, and invalid_url
 * names the two accepted schemes, so it must match what the form allows.
 */
export const toolServers: TranslationOf<typeof english, "es"> = {
  "connectors.mcp.action.remove": "Quitar",
  "connectors.mcp.add.action": "Añadir un servidor de herramientas",
  "connectors.mcp.add.failed": "No se ha podido añadir el servidor. Inténtalo de nuevo.",
  "connectors.mcp.add.hint": "Solo si el servidor te la pide.",
  "connectors.mcp.add.invalid_url": "Introduce la dirección completa, empezando por https:// o http://.",
  "connectors.mcp.add.key": "Clave de acceso",
  "connectors.mcp.add.key_refused": "El servidor no acepta esta clave.",
  "connectors.mcp.add.limit":
    "Hay sitio para {count} servidores de herramientas. Quita uno para añadir otro.",
  "connectors.mcp.add.needs_key": "Este servidor necesita una clave.",
  "connectors.mcp.add.not_configured": "Ahora mismo no se pueden añadir servidores de herramientas.",
  "connectors.mcp.add.on_this_mac":
    "Esta dirección está en tu propio ordenador, y Vesk no puede acceder a ella desde aquí.",
  "connectors.mcp.add.sign_in": "{host} quiere que inicies sesión.",
  "connectors.mcp.add.submit": "Añadir",
  "connectors.mcp.add.title": "Añadir un servidor de herramientas",
  "connectors.mcp.add.unreachable":
    "No se puede conectar con el servidor. Comprueba su dirección y que esté en marcha.",
  "connectors.mcp.add.url": "Dirección",
  "connectors.mcp.add.url_placeholder": "https://example.com/mcp",
  "connectors.mcp.add.use_connector": "Ya hay un conector para esta dirección. Úsalo.",
  "connectors.mcp.added.description":
    "{app} funciona en este Mac, en {host}. Vesk usa sus herramientas cuando ayudan.",
  "connectors.mcp.added.unreachable": "No se puede conectar con {app}. Comprueba que esté en marcha.",
  "connectors.mcp.connection.ready": "Listo para usar",
  "connectors.mcp.description": "Vesk usa las herramientas de esta app cuando ayudan.",
  "connectors.mcp.dialog.disconnect_message": "Vesk no podrá usar {app} hasta que restablezcas la conexión.",
  "connectors.mcp.dialog.disconnect_title": "¿Desconectar {app}?",
  "connectors.mcp.dialog.remove_message": "Vesk no podrá usar {app} hasta que vuelvas a añadir la app.",
  "connectors.mcp.dialog.remove_title": "¿Quitar {app}?",
  "connectors.mcp.error.sign_in_unsupported":
    "Vesk no puede iniciar sesión en {app}. Si acepta una clave, vuelve a añadir la app con ella.",
  "connectors.mcp.sign_in_code_hint": "{app} te pide este código en tu navegador.",
  "connectors.mcp.status.not_running": "{app} no está en marcha.",
  "connectors.mcp.status.open_to_connect": "Abre {app} para establecer la conexión.",
  "connectors.mcp.t3.access_hint":
    "Así Vesk puede leer tus hilos de T3 Code, empezar otros y responder en ellos.",
  "connectors.mcp.t3.description": "Vesk sigue a tus agentes de programación en T3 Code y les da trabajo.",
  "connectors.mcp.t3.tagline": "Tus agentes de programación",
};
