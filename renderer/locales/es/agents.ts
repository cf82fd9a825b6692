/*
 * Holds the `es` wording for linking coding agents to the app: setup commands, the consent
 * request, the list of connected agents and the revoking of access. The messages follow that path,
 * from adding the address or command, through signing in and answering the request, to seeing when
 * the agent was last used. The object is typed against the English section, whose import vanishes
 * at compile time. Long sentences sit on their own line under the key, which affects layout and
 * not the value.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

/**
 * `consent.write` limits reading and writing to the agent's own chat, while `consent.every_chat`
 * covers all chats; swapping them would misstate what the person is agreeing to. The two `added`
 * messages also differ, as one continues sign-in in the browser now and the other leaves it until
 * the tool is next used. In the list, "{client} · {dates}" contributes just the separator, so the
 * grammar comes from the values put in. "Solo lectura · {detail}" likewise adds a prefix to a
 * detail. The revoke warning's "lo" refers to the masculine "agente".
 */
export const agents: TranslationOf<typeof english, "es"> = {
  "settings.agents.connect.sign_in":
    "Añade esta dirección a tu agente como servidor MCP. El agente te pedirá entonces que inicies sesión.",
  "settings.agents.connect.title": "Conectar un agente",
  "settings.agents.consent.answered": "Esta solicitud ya tiene respuesta",
  "settings.agents.consent.approve": "Conectar",
  "settings.agents.consent.approved": "{name} se ha conectado",
  "settings.agents.consent.denied": "{name} no se ha conectado",
  "settings.agents.consent.deny": "No conectar",
  "settings.agents.consent.every_chat": "Leer y escribir en todos los chats",
  "settings.agents.consent.expired.description": "Empieza de nuevo desde el agente.",
  "settings.agents.consent.expired.title": "Esta solicitud ha caducado",
  "settings.agents.consent.failed":
    "No se ha podido responder a la solicitud del agente. Inténtalo de nuevo.",
  "settings.agents.consent.returns": "Después, tu navegador vuelve a {host}.",
  "settings.agents.consent.title": "{name} quiere conectarse",
  "settings.agents.consent.write": "Leer y escribir en su propio chat",
  "settings.agents.intro":
    "Si conectas un agente de programación, podrá consultar a Vesk mientras trabaja y escribirte aquí.",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "Todos los chats · {detail}",
  "settings.agents.list.read_only": "Solo lectura · {detail}",
  "settings.agents.list.unavailable": "No se han podido cargar tus agentes.",
  "settings.agents.list.unused": "Conectado el {connected}, aún sin usar",
  "settings.agents.list.used": "Último uso: {used}",
  "settings.agents.other": "Conectar otro agente",
  "settings.agents.preset.added.claude":
    "Vesk se ha añadido a Claude Code. Continúa en tu navegador para iniciar sesión.",
  "settings.agents.preset.added.codex":
    "Vesk se ha añadido a Codex, que te pedirá iniciar sesión la próxima vez que lo uses.",
  "settings.agents.preset.failed": "No se ha podido añadir Vesk a {name}. Puedes hacerlo tú.",
  "settings.agents.preset.missing": "No se ha encontrado {name} en este ordenador.",
  "settings.agents.preset.tagline": "Se conecta en un solo paso",
  "settings.agents.privacy": "Ve los chats que permitas aquí. Puedes revocar el acceso en los ajustes.",
  "settings.agents.read_only": "Solo lectura",
  "settings.agents.revoke.action": "Revocar",
  "settings.agents.revoke.failed": "No se ha podido revocar el acceso del agente. Inténtalo de nuevo.",
  "settings.agents.revoke.message": "No podrá acceder a tus chats hasta que lo conectes de nuevo.",
  "settings.agents.revoke.named": "Revocar el acceso de {name}",
  "settings.agents.revoke.title": "¿Revocar el acceso de {name}?",
  "settings.agents.setup.claude_code": "Comando para Claude Code",
  "settings.agents.setup.codex": "Comando para Codex",
  "settings.agents.setup.copy_claude_code": "Copiar el comando para Claude Code",
  "settings.agents.setup.copy_codex": "Copiar el comando para Codex",
  "settings.agents.setup.copy_url": "Copiar la dirección",
  "settings.agents.setup.sign_in.claude":
    "Ejecuta este comando en un terminal. Después escribe /mcp en Claude Code e inicia sesión en Vesk.",
  "settings.agents.setup.sign_in.codex":
    "Ejecuta este comando en un terminal. Codex abrirá tu navegador para iniciar sesión.",
  "settings.agents.setup.title": "Configurar {name}",
  "settings.agents.setup.url": "Dirección",
  "settings.agents.title": "Agentes de programación",
};
