/*
 * Latin American Spanish wording for connecting coding agents to Vesk: the request for consent,
 * the list of connected agents, one-step setup, setup by command and the withdrawal of access. The
 * object is spread into the es-419 table, where its keys sit beside those of other areas. Its type
 * is derived from the English catalogue, so a change to the English keys has to be followed here.
 * Short labels and full sentences are kept apart, because a label such as "Revocar" can't be built
 * from the sentence that explains it.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

/**
 * The list texts nest: "every_chat" and "read_only" put a prefix before {detail}, so a detail of
 * "Último uso: ayer" becomes "Solo lectura · Último uso: ayer". The bare
 * "settings.agents.read_only" has no such slot. In "unused" the article "el" stands before
 * {connected}, so the value must read as a date: "3 de mayo" fits, "ayer" doesn't. The /mcp in
 * sign_in.claude is typed by the user as it stands and must not be translated. "revoke.message"
 * names no subject and leans on the title, which gives the agent's {name}. Phrases such as "{name}
 * se conectó" work for a name of either gender.
 */
export const agents: TranslationOf<typeof english, "es-419"> = {
  "settings.agents.connect.sign_in":
    "Agrega esta dirección a tu agente como servidor MCP. Después, el agente te pedirá que inicies sesión.",
  "settings.agents.connect.title": "Conectar un agente",
  "settings.agents.consent.answered": "Esta solicitud ya se respondió",
  "settings.agents.consent.approve": "Conectar",
  "settings.agents.consent.approved": "{name} se conectó",
  "settings.agents.consent.denied": "{name} no se conectó",
  "settings.agents.consent.deny": "No conectar",
  "settings.agents.consent.every_chat": "Leer y escribir en todos los chats",
  "settings.agents.consent.expired.description": "Empieza de nuevo desde el agente.",
  "settings.agents.consent.expired.title": "Esta solicitud ya venció",
  "settings.agents.consent.failed": "No se pudo responder la solicitud del agente. Vuelve a intentarlo.",
  "settings.agents.consent.returns": "Después, tu navegador vuelve a {host}.",
  "settings.agents.consent.title": "{name} quiere conectarse",
  "settings.agents.consent.write": "Leer y escribir en su propio chat",
  "settings.agents.intro":
    "Un agente de programación que conectes puede preguntarle a Vesk mientras trabaja y escribirte aquí.",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "Todos los chats · {detail}",
  "settings.agents.list.read_only": "Solo lectura · {detail}",
  "settings.agents.list.unavailable": "No se pudieron cargar tus agentes.",
  "settings.agents.list.unused": "Conectado el {connected}, todavía sin usar",
  "settings.agents.list.used": "Último uso: {used}",
  "settings.agents.other": "Conectar otro agente",
  "settings.agents.preset.added.claude":
    "Vesk se agregó a Claude Code. Continúa en tu navegador para iniciar sesión.",
  "settings.agents.preset.added.codex":
    "Vesk se agregó a Codex, que te pedirá iniciar sesión la próxima vez que lo uses.",
  "settings.agents.preset.failed": "No se pudo agregar Vesk a {name}. Puedes hacerlo tú.",
  "settings.agents.preset.missing": "No se encontró {name} en esta computadora.",
  "settings.agents.preset.tagline": "Se conecta en un solo paso",
  "settings.agents.privacy": "Ve los chats que permitas aquí. Puedes revocarlo en la configuración.",
  "settings.agents.read_only": "Solo lectura",
  "settings.agents.revoke.action": "Revocar",
  "settings.agents.revoke.failed": "No se pudo revocar el acceso del agente. Vuelve a intentarlo.",
  "settings.agents.revoke.message": "No podrá acceder a tus chats hasta que vuelvas a conectarlo.",
  "settings.agents.revoke.named": "Revocar el acceso de {name}",
  "settings.agents.revoke.title": "¿Revocar el acceso de {name}?",
  "settings.agents.setup.claude_code": "Comando para Claude Code",
  "settings.agents.setup.codex": "Comando para Codex",
  "settings.agents.setup.copy_claude_code": "Copiar el comando para Claude Code",
  "settings.agents.setup.copy_codex": "Copiar el comando para Codex",
  "settings.agents.setup.copy_url": "Copiar la dirección",
  "settings.agents.setup.sign_in.claude":
    "Ejecuta este comando en una terminal. Luego escribe /mcp en Claude Code e inicia sesión en Vesk.",
  "settings.agents.setup.sign_in.codex":
    "Ejecuta este comando en una terminal. Codex abrirá tu navegador para iniciar sesión.",
  "settings.agents.setup.title": "Configurar {name}",
  "settings.agents.setup.url": "Dirección",
  "settings.agents.title": "Agentes de programación",
};
