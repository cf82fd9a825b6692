/*
 * Supplies the Brazilian Portuguese text for creating a workspace, going through its setup steps,
 * reviewing the choices and stopping halfway. It is plain data: flat dotted keys map to a string,
 * or to a set of plural forms where a count changes the wording. The English group is imported as
 * a type alone, so it shapes the compile-time check and is erased from the running code. Text in
 * braces, such as {name}, marks where a value goes and has to keep its spelling through
 * translation.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaceSetup as english } from "@/renderer/locales/en/workspace-setup";

/**
 * The stop dialog's key names are easy to misread: stop.cancel dismisses the dialog and carries on
 * with setup, while stop.confirm ends it. Its description says {name} already exists, so ending
 * setup is presented as leaving it unfinished, not as deleting the workspace. The email hint sends
 * people to "Conectores", the same word as workspace.setup.connectors, so renaming one means
 * renaming the other. The tools_chosen forms agree with the feminine "Ferramentas": a count of 1
 * reads "1 escolhida" and 3 reads "3 escolhidas".
 */
export const workspaceSetup: TranslationOf<typeof english, "pt-BR"> = {
  "workspace.invitation.joined": "Você entrou",
  "workspace.invitation.open_failed": "Não foi possível abrir o espaço de trabalho. Tente novamente.",
  "workspace.new.create_failed":
    "Seu espaço de trabalho não foi criado. Confira o nome dele, seu e-mail e sua conexão e tente novamente.",
  "workspace.new.email_detail":
    "O Vesk envia deste endereço, a menos que você escolha outro. Pode ser uma caixa de e-mail que você já conectou, e você pode adicionar mais em Conectores.",
  "workspace.new.email_title": "Qual e-mail você usa para trabalhar?",
  "workspace.new.name_placeholder": "Sua empresa ou equipe",
  "workspace.new.name_title": "Dê um nome ao seu espaço de trabalho",
  "workspace.new.picture_save_failed": "A imagem não foi salva. Tente novamente.",
  "workspace.new.picture_unusable": "Não é possível usar esta imagem. Escolha outra.",
  "workspace.new.sender_unavailable":
    "Seu espaço de trabalho está pronto, mas ainda não pode ter um remetente padrão.",
  "workspace.onboarding.tools.done": "Abrir espaço de trabalho",
  "workspace.onboarding.tools.stay": "O que você conecta aqui fica em {name}.",
  "workspace.onboarding.tools.title": "Conecte suas ferramentas de trabalho",
  "workspace.setup.cancel": "Cancelar configuração",
  "workspace.setup.catalog.failed": "Não foi possível carregar mais conectores.",
  "workspace.setup.code.title": "Vesk Code",
  "workspace.setup.connectors": "Conectores",
  "workspace.setup.defaults_step.detail":
    "Novas conversas em {name} começam com estes ajustes. Todo mundo pode mudá-los em cada conversa.",
  "workspace.setup.defaults_step.save_failed": "Os ajustes não foram salvos. Tente novamente.",
  "workspace.setup.defaults_step.title": "O que o Vesk pode usar nas conversas?",
  "workspace.setup.memory": "Memória do Vesk",
  "workspace.setup.memory.description":
    "O que o Vesk lembra sobre o espaço de trabalho, para todos os membros. Sua memória pessoal continua sendo só sua.",
  "workspace.setup.models.coding": "Modelo de programação",
  "workspace.setup.models.coding_detail": "Para revisões de código e pull requests",
  "workspace.setup.people.detail": "Convide pessoas pelo nome de usuário ou compartilhe seu link.",
  "workspace.setup.resume.failed": "Não foi possível carregar seu espaço de trabalho. Tente novamente.",
  "workspace.setup.review.connect": "Concluir e conectar contas",
  "workspace.setup.review.minimal": "Nada é compartilhado por padrão",
  "workspace.setup.review.nobody": "Ninguém ainda",
  "workspace.setup.review.none": "Nenhuma ainda",
  "workspace.setup.review.open": "Abrir espaço de trabalho",
  "workspace.setup.review.people": "Pessoas convidadas",
  "workspace.setup.review.personalized": "Uma parte é compartilhada por padrão",
  "workspace.setup.review.preview": "Ferramentas escolhidas",
  "workspace.setup.review.sharing": "Dados pessoais",
  "workspace.setup.review.title": "Revisar {name}",
  "workspace.setup.review.tools": "Ferramentas",
  "workspace.setup.review.tools_chosen": {
    zero: "{count} selecionados",
    one: "{count} escolhida",
    many: "{count} escolhidas",
    other: "{count} escolhidas",
  },
  "workspace.setup.stop.cancel": "Continuar a configuração",
  "workspace.setup.stop.confirm": "Cancelar configuração",
  "workspace.setup.stop.description":
    "{name} já foi criado. Você pode terminar a configuração nos ajustes dele.",
  "workspace.setup.stop.title": "Cancelar a configuração de {name}?",
  "workspace.setup.tools.enabled": "Escolhidas: {names}",
  "workspace.setup.vesk.title": "O que o Vesk pode fazer aqui?",
};
