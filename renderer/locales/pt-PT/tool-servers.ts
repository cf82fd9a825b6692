/*
 * Supplies the European Portuguese text for adding a tool server by address, connecting to it, and
 * disconnecting or removing it. The add messages follow that flow: an address is entered, a key or
 * a sign-in may be asked for, and each kind of refusal has its own explanation. Once a server is
 * added, messages name it through {app}; before that they speak of "o servidor", or of {host} when
 * it asks for a sign-in.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { toolServers as english } from "@/renderer/locales/en/tool-servers";

/**
 * Disconnecting and removing need different warnings: after the first the user just reconnects,
 * after the second the server must be added again. The key hint "Só se o servidor pedir uma"
 * leaves its noun out and relies on the feminine "Chave" of the field label. The limit message is
 * one plain string without plural forms, so a {count} of 10 gives "Há espaço para 10 servidores de
 * ferramentas." The invalid address text names the accepted schemes literally, so it has to be
 * kept in step with what the input accepts.
 */
export const toolServers: TranslationOf<typeof english, "pt-PT"> = {
  "connectors.mcp.action.remove": "Remover",
  "connectors.mcp.add.action": "Adicionar um servidor de ferramentas",
  "connectors.mcp.add.failed": "Não foi possível adicionar o servidor. Tenta novamente.",
  "connectors.mcp.add.hint": "Só se o servidor pedir uma.",
  "connectors.mcp.add.invalid_url": "Introduz o endereço completo, a começar por https:// ou http://.",
  "connectors.mcp.add.key": "Chave do servidor",
  "connectors.mcp.add.key_refused": "O servidor não aceita esta chave.",
  "connectors.mcp.add.limit":
    "Há espaço para {count} servidores de ferramentas. Remove um para adicionares outro.",
  "connectors.mcp.add.needs_key": "Este servidor precisa de uma chave.",
  "connectors.mcp.add.not_configured": "De momento, não é possível adicionar servidores de ferramentas.",
  "connectors.mcp.add.on_this_mac":
    "Este endereço está no teu próprio computador, ao qual o Vesk não consegue chegar a partir daqui.",
  "connectors.mcp.add.sign_in": "{host} pede que inicies sessão.",
  "connectors.mcp.add.submit": "Adicionar",
  "connectors.mcp.add.title": "Adicionar um servidor de ferramentas",
  "connectors.mcp.add.unreachable":
    "Não é possível contactar o servidor. Verifica o endereço e se está a funcionar.",
  "connectors.mcp.add.url": "Endereço",
  "connectors.mcp.add.url_placeholder": "https://example.com/mcp",
  "connectors.mcp.add.use_connector": "Há um conector para este endereço. Usa-o em vez disto.",
  "connectors.mcp.added.description":
    "{app} está em execução neste Mac, em {host}. O Vesk usa as ferramentas desta aplicação quando ajudam.",
  "connectors.mcp.added.unreachable": "Não é possível contactar {app}. Verifica se está em execução.",
  "connectors.mcp.connection.ready": "Tudo pronto",
  "connectors.mcp.description": "O Vesk usa as ferramentas desta aplicação quando ajudam.",
  "connectors.mcp.dialog.disconnect_message": "O Vesk não pode usar {app} até voltares a fazer a ligação.",
  "connectors.mcp.dialog.disconnect_title": "Desligar {app}?",
  "connectors.mcp.dialog.remove_message": "O Vesk não pode usar {app} até voltares a adicionar o servidor.",
  "connectors.mcp.dialog.remove_title": "Remover {app}?",
  "connectors.mcp.error.sign_in_unsupported":
    "O Vesk não consegue iniciar sessão em {app}. Se aceitar uma chave, volta a adicionar o servidor com ela.",
  "connectors.mcp.sign_in_code_hint": "{app} pede este código no teu navegador.",
  "connectors.mcp.status.not_running": "{app} não está em execução.",
  "connectors.mcp.status.open_to_connect": "Abre {app} para fazer a ligação.",
  "connectors.mcp.t3.access_hint":
    "Isto permite ao Vesk ler os teus tópicos no T3 Code, responder-lhes e iniciar novos.",
  "connectors.mcp.t3.description":
    "O Vesk acompanha os teus agentes de programação no T3 Code e dá-lhes trabalho.",
  "connectors.mcp.t3.tagline": "Os teus agentes de programação",
};
