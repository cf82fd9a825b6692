/*
 * Supplies the text for connecting a coding agent to Vesk, from setup and the consent request
 * through to the list of agents and revoking access. Two routes are worded separately: the
 * `preset` strings report that Vesk was added to a tool, while the `setup` strings walk the user
 * through running a command. Both end in a sign-in step that differs by tool, so the Claude Code
 * and Codex texts aren't interchangeable.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

/**
 * `/mcp` is typed literally by the user and has to stay untranslated, as do the product names.
 * `list.every_chat` and `list.read_only` are wrappers that put a label before a finished
 * `{detail}`: a detail of "Usado pela última vez em 3 de maio" becomes "Só leitura · Usado pela
 * última vez em 3 de maio". Any change to the separator should be made in both, and in
 * `list.client`, to keep the rows consistent. The consent strings distinguish access to every
 * conversation from access to the agent's own one, so `every_chat` and `write` must keep that
 * difference clear to the person approving.
 */
export const agents: TranslationOf<typeof english, "pt-BR"> = {
  "settings.agents.connect.sign_in":
    "Adicione este endereço ao seu agente como servidor MCP. O agente então pede que você entre.",
  "settings.agents.connect.title": "Conectar um agente",
  "settings.agents.consent.answered": "Este pedido já foi respondido",
  "settings.agents.consent.approve": "Conectar",
  "settings.agents.consent.approved": "{name} está conectado",
  "settings.agents.consent.denied": "{name} não foi conectado",
  "settings.agents.consent.deny": "Não conectar",
  "settings.agents.consent.every_chat": "Ler e escrever em todas as conversas",
  "settings.agents.consent.expired.description": "Comece de novo pelo agente.",
  "settings.agents.consent.expired.title": "Este pedido expirou",
  "settings.agents.consent.failed": "Não foi possível responder ao pedido do agente. Tente novamente.",
  "settings.agents.consent.returns": "Depois, seu navegador volta para {host}.",
  "settings.agents.consent.title": "{name} quer se conectar",
  "settings.agents.consent.write": "Ler e escrever na conversa do próprio agente",
  "settings.agents.intro":
    "Um agente de programação que você conecta pode fazer perguntas ao Vesk enquanto trabalha e escrever para você aqui.",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "Todas as conversas · {detail}",
  "settings.agents.list.read_only": "Só leitura · {detail}",
  "settings.agents.list.unavailable": "Não foi possível carregar seus agentes.",
  "settings.agents.list.unused": "Conectado em {connected}, ainda não usado",
  "settings.agents.list.used": "Usado pela última vez em {used}",
  "settings.agents.other": "Conectar outro agente",
  "settings.agents.preset.added.claude":
    "O Vesk foi adicionado ao Claude Code. Continue no navegador para entrar.",
  "settings.agents.preset.added.codex":
    "O Vesk foi adicionado ao Codex, que vai pedir que você entre na próxima vez que o usar.",
  "settings.agents.preset.failed":
    "Não foi possível adicionar o Vesk a {name}. Você pode fazer isso por conta própria.",
  "settings.agents.preset.missing": "{name} não foi encontrado neste computador.",
  "settings.agents.preset.tagline": "Conecta em um só passo",
  "settings.agents.privacy":
    "Ele vê as conversas que você permitir aqui. Você pode revogar isso nos ajustes.",
  "settings.agents.read_only": "Só leitura",
  "settings.agents.revoke.action": "Revogar",
  "settings.agents.revoke.failed": "Não foi possível revogar o acesso do agente. Tente novamente.",
  "settings.agents.revoke.message": "Ele não poderá acessar suas conversas até que você o conecte novamente.",
  "settings.agents.revoke.named": "Revogar o acesso de {name}",
  "settings.agents.revoke.title": "Revogar o acesso de {name}?",
  "settings.agents.setup.claude_code": "Comando para o Claude Code",
  "settings.agents.setup.codex": "Comando para o Codex",
  "settings.agents.setup.copy_claude_code": "Copiar o comando para o Claude Code",
  "settings.agents.setup.copy_codex": "Copiar o comando para o Codex",
  "settings.agents.setup.copy_url": "Copiar o endereço",
  "settings.agents.setup.sign_in.claude":
    "Execute este comando em um terminal. Depois digite /mcp no Claude Code e entre no Vesk.",
  "settings.agents.setup.sign_in.codex":
    "Execute este comando em um terminal. O Codex então abre seu navegador para você entrar.",
  "settings.agents.setup.title": "Configurar {name}",
  "settings.agents.setup.url": "Endereço",
  "settings.agents.title": "Agentes de programação",
};
