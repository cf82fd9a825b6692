/*
 * Contains the European Portuguese text for linking coding agents to the app, from the setup
 * instructions through the consent request to the list of linked agents and the revoking of
 * access. The consent entries cover the question, both answers, their outcomes, and requests that
 * have expired or were already answered. Setup has two routes: the preset entries report on adding
 * the app to an agent directly, and the setup entries describe a command the person runs in a
 * terminal. The entries hold no state; which one appears is decided by the code that looks them
 * up.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

/**
 * Two consent scopes must stay clearly distinct: consent.write lets an agent read and write in its
 * own conversation, while consent.every_chat extends that to all conversations. Blurring them
 * would mislead someone about what they are approving. The list entries wrap other text:
 * every_chat and read_only put a scope before {detail}, and client joins {client} and {dates} with
 * a middle dot. In list.used the value follows the preposition "a", so it has to read naturally
 * after it. The /mcp in setup.sign_in.claude is typed literally and must not be translated.
 */
export const agents: TranslationOf<typeof english, "pt-PT"> = {
  "settings.agents.connect.sign_in":
    "Adiciona este endereço ao teu agente como servidor MCP. O agente pede-te depois que inicies sessão.",
  "settings.agents.connect.title": "Ligar um agente",
  "settings.agents.consent.answered": "Este pedido já teve resposta",
  "settings.agents.consent.approve": "Ligar",
  "settings.agents.consent.approved": "A ligação a {name} está feita",
  "settings.agents.consent.denied": "A ligação a {name} foi recusada",
  "settings.agents.consent.deny": "Não ligar",
  "settings.agents.consent.every_chat": "Ler e escrever em todas as conversas",
  "settings.agents.consent.expired.description": "Recomeça a partir do agente.",
  "settings.agents.consent.expired.title": "Este pedido expirou",
  "settings.agents.consent.failed": "Não foi possível responder ao pedido do agente. Tenta novamente.",
  "settings.agents.consent.returns": "O teu navegador volta depois a {host}.",
  "settings.agents.consent.title": "{name} quer ligar-se",
  "settings.agents.consent.write": "Ler e escrever na sua própria conversa",
  "settings.agents.intro":
    "Um agente de programação que ligues pode fazer perguntas ao Vesk enquanto trabalha e escrever-te aqui.",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "Todas as conversas · {detail}",
  "settings.agents.list.read_only": "Só leitura · {detail}",
  "settings.agents.list.unavailable": "Não foi possível carregar os teus agentes.",
  "settings.agents.list.unused": "Ligado desde {connected}, ainda por utilizar",
  "settings.agents.list.used": "Última utilização a {used}",
  "settings.agents.other": "Ligar outro agente",
  "settings.agents.preset.added.claude":
    "O Vesk foi adicionado ao Claude Code. Continua no navegador para iniciares sessão.",
  "settings.agents.preset.added.codex":
    "O Vesk foi adicionado ao Codex, que te pede para iniciares sessão da próxima vez que o usares.",
  "settings.agents.preset.failed": "Não foi possível adicionar o Vesk a {name}. Podes fazê-lo tu.",
  "settings.agents.preset.missing": "Não foi possível encontrar {name} neste computador.",
  "settings.agents.preset.tagline": "Liga-se num só passo",
  "settings.agents.privacy":
    "O agente vê as conversas que permitires aqui. Podes revogar o acesso nas definições.",
  "settings.agents.read_only": "Só leitura",
  "settings.agents.revoke.action": "Revogar",
  "settings.agents.revoke.failed": "Não foi possível revogar o acesso do agente. Tenta novamente.",
  "settings.agents.revoke.message": "O agente deixa de ter acesso às tuas conversas até o voltares a ligar.",
  "settings.agents.revoke.named": "Revogar o acesso de {name}",
  "settings.agents.revoke.title": "Revogar o acesso de {name}?",
  "settings.agents.setup.claude_code": "Comando para o Claude Code",
  "settings.agents.setup.codex": "Comando para o Codex",
  "settings.agents.setup.copy_claude_code": "Copiar o comando para o Claude Code",
  "settings.agents.setup.copy_codex": "Copiar o comando para o Codex",
  "settings.agents.setup.copy_url": "Copiar o endereço",
  "settings.agents.setup.sign_in.claude":
    "Executa este comando num terminal. Depois, introduz /mcp no Claude Code e inicia sessão no Vesk.",
  "settings.agents.setup.sign_in.codex":
    "Executa este comando num terminal. O Codex abre depois o navegador para iniciares sessão.",
  "settings.agents.setup.title": "Configurar {name}",
  "settings.agents.setup.url": "Endereço",
  "settings.agents.title": "Agentes de programação",
};
