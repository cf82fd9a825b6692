/*
 * Contains the Portuguese text for adding, connecting and removing tool servers, with extra
 * entries for T3 Code. Adding a server has the largest set of messages, because an address or key
 * can be turned down for several reasons and each message points to its own remedy. Later strings
 * cover a server that has been added but isn't running, needs a sign-in or is being removed.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { toolServers as english } from "@/renderer/locales/en/tool-servers";

/**
 * Disconnecting and removing differ in how the user gets back: the first message says the app is
 * unusable until it is connected again, the second until it is added again. {host} stands for
 * where the server runs and {app} for what it is called, so they can't be exchanged: app "Notas"
 * and host "localhost" give "Notas roda neste Mac, em localhost." The short key hint "Só se o
 * servidor pedir uma" leans on the feminine "chave" and makes sense beside that field's label.
 */
export const toolServers: TranslationOf<typeof english, "pt-BR"> = {
  "connectors.mcp.action.remove": "Remover",
  "connectors.mcp.add.action": "Adicionar um servidor de ferramentas",
  "connectors.mcp.add.failed": "Não foi possível adicionar o servidor. Tente novamente.",
  "connectors.mcp.add.hint": "Só se o servidor pedir uma.",
  "connectors.mcp.add.invalid_url": "Digite o endereço completo, começando com https:// ou http://.",
  "connectors.mcp.add.key": "Chave do servidor",
  "connectors.mcp.add.key_refused": "O servidor não aceita esta chave.",
  "connectors.mcp.add.limit":
    "Há espaço para {count} servidores de ferramentas. Remova um para adicionar outro.",
  "connectors.mcp.add.needs_key": "Este servidor precisa de uma chave.",
  "connectors.mcp.add.not_configured": "Não é possível adicionar servidores de ferramentas no momento.",
  "connectors.mcp.add.on_this_mac":
    "Este endereço fica no seu próprio computador, que o Vesk não consegue acessar daqui.",
  "connectors.mcp.add.sign_in": "{host} pede que você entre.",
  "connectors.mcp.add.submit": "Adicionar",
  "connectors.mcp.add.title": "Adicionar um servidor de ferramentas",
  "connectors.mcp.add.unreachable":
    "Não é possível acessar o servidor. Confira o endereço e se ele está em execução.",
  "connectors.mcp.add.url": "Endereço",
  "connectors.mcp.add.url_placeholder": "https://example.com/mcp",
  "connectors.mcp.add.use_connector": "Há um conector para este endereço. Use o conector.",
  "connectors.mcp.added.description":
    "{app} roda neste Mac, em {host}. O Vesk usa as ferramentas dele quando elas ajudam.",
  "connectors.mcp.added.unreachable": "Não é possível acessar {app}. Verifique se está em execução.",
  "connectors.mcp.connection.ready": "Pronto para usar",
  "connectors.mcp.description": "O Vesk usa as ferramentas deste app quando elas ajudam.",
  "connectors.mcp.dialog.disconnect_message": "O Vesk não poderá usar {app} até você conectar novamente.",
  "connectors.mcp.dialog.disconnect_title": "Desconectar {app}?",
  "connectors.mcp.dialog.remove_message": "O Vesk não poderá usar {app} até você adicionar novamente.",
  "connectors.mcp.dialog.remove_title": "Remover {app}?",
  "connectors.mcp.error.sign_in_unsupported":
    "O Vesk não consegue entrar em {app}. Se o servidor aceitar uma chave, adicione-o novamente com uma.",
  "connectors.mcp.sign_in_code_hint": "{app} pede este código no seu navegador.",
  "connectors.mcp.status.not_running": "{app} não está em execução.",
  "connectors.mcp.status.open_to_connect": "Abra {app} para conectar.",
  "connectors.mcp.t3.access_hint":
    "Isso permite que o Vesk leia e inicie seus tópicos no T3 Code e responda neles.",
  "connectors.mcp.t3.description":
    "O Vesk acompanha seus agentes de programação no T3 Code e dá trabalho a eles.",
  "connectors.mcp.t3.tagline": "Seus agentes de programação",
};
