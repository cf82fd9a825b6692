/*
 * Holds the European Portuguese text for creating a workspace and walking through its setup: name,
 * e-mail and picture, then tools, defaults, models, people and a final review. Its workspace.setup
 * keys are only part of that prefix; abilities, categories and connector details are in the
 * workspaces catalogue. The stop messages reflect a rule of the flow: the workspace already exists
 * while it is being configured, so leaving setup abandons the configuration and not the workspace,
 * which can be finished later in settings.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaceSetup as english } from "@/renderer/locales/en/workspace-setup";

/**
 * In the stop dialog the key names and the wording are easy to cross: cancel means staying
 * ("Continuar a configurar"), while confirm means leaving ("Cancelar configuração"). "Ainda
 * nenhuma" and the chosen count are feminine to agree with "ferramentas": 1 gives "1 selecionada",
 * 0 and 4 give "0 selecionadas" and "4 selecionadas". "Ainda ninguém" is for people, so the two
 * empty values are not interchangeable. The e-mail detail sends the reader to "Conectores", which
 * must match the label under workspace.setup.connectors.
 */
export const workspaceSetup: TranslationOf<typeof english, "pt-PT"> = {
  "workspace.invitation.joined": "Já entraste",
  "workspace.invitation.open_failed": "Não foi possível abrir o espaço de trabalho. Tenta novamente.",
  "workspace.new.create_failed":
    "O teu espaço de trabalho não foi criado. Verifica o nome, o teu e-mail e a tua ligação à Internet e tenta novamente.",
  "workspace.new.email_detail":
    "O Vesk envia a partir deste endereço, a não ser que escolhas outro. Pode ser uma caixa de correio que tenhas ligado, e podes adicionar mais em Conectores.",
  "workspace.new.email_title": "Que e-mail usas no trabalho?",
  "workspace.new.name_placeholder": "A tua empresa ou equipa",
  "workspace.new.name_title": "Dá um nome ao teu espaço de trabalho",
  "workspace.new.picture_save_failed": "A imagem não foi guardada. Tenta novamente.",
  "workspace.new.picture_unusable": "Não é possível usar esta imagem. Escolhe outra.",
  "workspace.new.sender_unavailable":
    "O teu espaço de trabalho está pronto, mas ainda não pode ter um remetente predefinido.",
  "workspace.onboarding.tools.done": "Abrir espaço de trabalho",
  "workspace.onboarding.tools.stay": "O que ligares aqui fica em {name}.",
  "workspace.onboarding.tools.title": "Liga as tuas ferramentas de trabalho",
  "workspace.setup.cancel": "Cancelar configuração",
  "workspace.setup.catalog.failed": "Não foi possível carregar mais conectores.",
  "workspace.setup.code.title": "Vesk Code",
  "workspace.setup.connectors": "Conectores",
  "workspace.setup.defaults_step.detail":
    "As novas conversas em {name} começam com estas definições. Toda a gente pode mudá-las em cada conversa.",
  "workspace.setup.defaults_step.save_failed": "As definições não foram guardadas. Tenta novamente.",
  "workspace.setup.defaults_step.title": "O que pode o Vesk usar nas conversas?",
  "workspace.setup.memory": "Memória do Vesk",
  "workspace.setup.memory.description":
    "O que o Vesk sabe sobre o espaço de trabalho, para todos os seus membros. A tua memória pessoal continua a ser só tua.",
  "workspace.setup.models.coding": "Modelo de programação",
  "workspace.setup.models.coding_detail": "Para revisões de código e pull requests",
  "workspace.setup.people.detail": "Convida pessoas pelo nome de utilizador ou partilha o teu link.",
  "workspace.setup.resume.failed": "Não foi possível carregar o teu espaço de trabalho. Tenta novamente.",
  "workspace.setup.review.connect": "Concluir e ligar contas",
  "workspace.setup.review.minimal": "Por predefinição, nada é partilhado",
  "workspace.setup.review.nobody": "Ainda ninguém",
  "workspace.setup.review.none": "Ainda nenhuma",
  "workspace.setup.review.open": "Abrir espaço de trabalho",
  "workspace.setup.review.people": "Pessoas convidadas",
  "workspace.setup.review.personalized": "Por predefinição, alguns dados são partilhados",
  "workspace.setup.review.preview": "Ferramentas selecionadas",
  "workspace.setup.review.sharing": "Dados pessoais",
  "workspace.setup.review.title": "Rever {name}",
  "workspace.setup.review.tools": "Ferramentas",
  "workspace.setup.review.tools_chosen": {
    zero: "{count} selecionadas",
    one: "{count} selecionada",
    many: "{count} selecionadas",
    other: "{count} selecionadas",
  },
  "workspace.setup.stop.cancel": "Continuar a configurar",
  "workspace.setup.stop.confirm": "Cancelar configuração",
  "workspace.setup.stop.description":
    "O espaço de trabalho {name} já foi criado. Podes acabar de o configurar nas definições.",
  "workspace.setup.stop.title": "Cancelar a configuração de {name}?",
  "workspace.setup.tools.enabled": "Selecionadas: {names}",
  "workspace.setup.vesk.title": "O que pode o Vesk fazer aqui?",
};
