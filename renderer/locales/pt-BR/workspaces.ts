/*
 * Holds the Brazilian Portuguese text for living with a workspace: its members and roles,
 * invitations and links, shared accounts, default permissions, leaving and deleting. It also
 * carries part of the setup wording, namely abilities, categories, connectors and memory options,
 * so the workspace.setup prefix is split between this group and the workspaceSetup group. The same
 * goes for workspace.new, whose title is here while its other entries are there. A search by full
 * key is therefore surer than guessing the group from the prefix. Entries are independent
 * constants with no logic or shared state.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaces as english } from "@/renderer/locales/en/workspaces";

/**
 * Several texts depend on each other. The transfer texts send the owner to "Pessoas" and
 * "Participação", the titles under workspace.people.title and workspace.membership.title, so those
 * words must change together. In defaults_intro "Elas" refers to "Permissões padrão", and in
 * color.detail "ela" refers to "cor". Pairs ending in _admin and _member describe one setting to
 * those who control it and those who don't. In person_count the separate zero form matters because
 * CLDR puts 0 in the "one" category for Brazilian Portuguese: by that rule alone 0 would read "0
 * pessoa", whereas the zero entry gives "0 pessoas".
 */
export const workspaces: TranslationOf<typeof english, "pt-BR"> = {
  "user.name_list.person_count": {
    zero: "{count} pessoas",
    one: "{count} pessoa",
    many: "{count} pessoas",
    other: "{count} pessoas",
  },
  "workspace.color.detail": "Novas conversas em {name} começam com ela.",
  "workspace.color.save_failed": "A cor não foi salva. Tente novamente.",
  "workspace.color.title": "Escolha uma cor",
  "workspace.connections.choose": "Escolha a conta a compartilhar",
  "workspace.connections.load_failed":
    "Não foi possível carregar suas contas de {app}. Ative para tentar novamente.",
  "workspace.connections.own_account": "Sua conta de {app}",
  "workspace.connections.share_failed": "{app} não foi compartilhado. Tente novamente.",
  "workspace.connections.shared_by_member": "Compartilha a própria conta de {app}",
  "workspace.connections.shared_by_you": "Compartilhado por você",
  "workspace.connections.stop_all": "Parar de compartilhar",
  "workspace.connections.stop_all_description":
    "Em {name}, o Vesk não vai mais ler a conta de {app} de nenhum membro. As contas continuam conectadas.",
  "workspace.connections.stop_all_title": "Parar de compartilhar as contas de {app} de todos os membros?",
  "workspace.connections.stop_failed": "{app} ainda está compartilhado. Tente novamente.",
  "workspace.connections.stop_sharing": "Parar de compartilhar",
  "workspace.defaults.calendar_detail": "Vê quando você tem tempo livre",
  "workspace.defaults.email_detail": "Encontra o que está nos seus e-mails",
  "workspace.defaults.location_detail": "Sabe onde você está quando isso ajuda",
  "workspace.delete.confirm_title": "Excluir {name}?",
  "workspace.delete.description":
    "Todo mundo perde este espaço de trabalho e todas as conversas dele. Não é possível desfazer isso.",
  "workspace.delete.detail": "Para todos, com todas as conversas dele",
  "workspace.delete.title": "Excluir espaço de trabalho",
  "workspace.event.approve": "Aprovar",
  "workspace.former_member": "Ex-membro",
  "workspace.invite.title": "Convidar pessoas para {name}",
  "workspace.leave.confirm_title": "Sair de {name}?",
  "workspace.leave.description":
    "Você perde este espaço de trabalho e todas as conversas dele, até que alguém convide você novamente.",
  "workspace.leave.detail": "Você também perde as conversas dele",
  "workspace.leave.title": "Sair do espaço de trabalho",
  "workspace.link.answer_failed": "Sua resposta não foi enviada. Tente novamente.",
  "workspace.link.links_unavailable":
    "Os links não estão disponíveis agora. Convide pessoas pelo nome de usuário.",
  "workspace.link.make_failed": "Não foi possível criar o link. Tente novamente.",
  "workspace.link.requests_title": "Pediram para entrar",
  "workspace.link.title": "Link do convite",
  "workspace.membership.failed":
    "Você continua no espaço de trabalho. Verifique sua conexão e tente novamente.",
  "workspace.membership.title": "Participação",
  "workspace.membership.unavailable": "Você não está mais neste espaço de trabalho",
  "workspace.membership.unavailable_detail":
    "Alguém removeu você, ou o espaço de trabalho foi excluído. Seu espaço pessoal continua aqui.",
  "workspace.new.title": "Novo espaço de trabalho",
  "workspace.people.admin_detail":
    "Admins convidam e removem pessoas e mudam os ajustes e as conexões do espaço de trabalho.",
  "workspace.people.admin_link":
    "Quem tiver o link pode entrar, depois de confirmar o e-mail e ver o que é compartilhado.",
  "workspace.people.cancel_detail":
    "Não será mais possível aceitá-lo. Você pode convidar essa pessoa novamente depois.",
  "workspace.people.cancel_invitation": "Retirar convite",
  "workspace.people.cancel_title": "Retirar o convite de {name}?",
  "workspace.people.change_failed": "A participação não foi alterada. Tente novamente.",
  "workspace.people.confirm": "Confirmar",
  "workspace.people.domain_join": "Entrar com o e-mail da empresa",
  "workspace.people.domain_join_detail":
    "Pessoas com um e-mail da sua empresa podem entrar por conta própria",
  "workspace.people.email_invites": "Convidar por e-mail",
  "workspace.people.email_invites_detail": "Enviar convites para endereços da empresa",
  "workspace.people.existing": "Essa pessoa já é membro ou já tem um convite.",
  "workspace.people.invited": "Convite enviado",
  "workspace.people.make_admin": "Tornar admin",
  "workspace.people.make_member": "Tornar membro",
  "workspace.people.manage": "Gerenciar {name}",
  "workspace.people.member_detail":
    "A pessoa continua no espaço de trabalho, mas não pode mais gerenciar as pessoas nem os ajustes dele.",
  "workspace.people.member_link": "Quem tiver o link pode pedir para entrar. Depois, um admin decide.",
  "workspace.people.members": "Membros",
  "workspace.people.more_ways": "Mais formas de convidar",
  "workspace.people.owner_help":
    "Para sair, primeiro passe o espaço de trabalho a outro membro, pelo menu dessa pessoa. Quem ainda não aceitou o convite não pode assumi-lo.",
  "workspace.people.pending": "Convites enviados",
  "workspace.people.remove_detail":
    "A pessoa perde o espaço de trabalho e todas as conversas dele. O que ela escreveu fica, e você pode convidá-la novamente depois.",
  "workspace.people.remove_title": "Remover {name} deste espaço de trabalho?",
  "workspace.people.role_title": "Mudar a função de {name} para {role}?",
  "workspace.people.shares_end": "Contas que vão deixar de ser compartilhadas: {apps}.",
  "workspace.people.title": "Pessoas",
  "workspace.people.transfer": "Transferir propriedade",
  "workspace.people.transfer_detail":
    "A propriedade passa para essa pessoa, e você continua como admin. Depois, você pode sair em Participação.",
  "workspace.people.transfer_leave": "Transfira a propriedade para sair",
  "workspace.people.transfer_leave_detail":
    "Escolha em Pessoas quem vai assumir a propriedade. Depois disso, você pode sair. Ou exclua o espaço de trabalho abaixo.",
  "workspace.people.transfer_title": "Transferir a propriedade para {name}?",
  "workspace.people.username": "Convidar pelo nome de usuário",
  "workspace.people.username_not_found": "Ninguém no Vesk tem esse nome de usuário.",
  "workspace.people.username_placeholder": "@nomedeusuario",
  "workspace.role.admin": "Admin",
  "workspace.role.member": "Membro",
  "workspace.role.owner": "Proprietário",
  "workspace.settings.capabilities": "Recursos",
  "workspace.settings.color": "Cor das novas conversas",
  "workspace.settings.default_permissions": "Permissões padrão",
  "workspace.settings.default_sender": "Enviar e-mails de",
  "workspace.settings.default_sender_hint":
    "O Vesk escreve deste endereço nas conversas do espaço de trabalho.",
  "workspace.settings.default_sender_save_failed": "O endereço não foi alterado. Tente novamente.",
  "workspace.settings.defaults_admin":
    "O que os membros compartilham com o Vesk, a menos que escolham outra coisa. Cada um pode mudar isso para si em qualquer conversa.",
  "workspace.settings.defaults_failed": "As permissões padrão não foram salvas. Tente novamente.",
  "workspace.settings.defaults_intro":
    "Elas valem quando alguém começa uma conversa com outros membros de {name} ou entra em uma. O que as pessoas já compartilham continua como está.",
  "workspace.settings.defaults_member":
    "Os admins escolhem isto. Você pode mudar o que compartilha em qualquer conversa.",
  "workspace.settings.name_save_failed": "O nome não foi salvo. Tente novamente.",
  "workspace.settings.personal_data": "Dados pessoais",
  "workspace.settings.picture_change": "Alterar imagem",
  "workspace.settings.picture_load_failed": "Não é possível abrir esta imagem",
  "workspace.settings.picture_save_failed": "A imagem não foi salva. Tente novamente.",
  "workspace.settings.picture_upload": "Adicionar imagem",
  "workspace.settings.share_admin":
    "Escolha quais contas de {app} compartilhar. Em {name}, o Vesk as lê nas conversas em que todos são membros.",
  "workspace.settings.share_member":
    "Os admins escolhem quais contas de {app} são compartilhadas. Em {name}, o Vesk as lê nas conversas em que todos são membros.",
  "workspace.settings.shared_accounts_admin":
    "O Vesk lê estas contas nas conversas de {name} em que todos são membros. Ele ainda não pode agir por meio delas.",
  "workspace.settings.shared_accounts_failed": "A conta ainda está compartilhada. Tente novamente.",
  "workspace.settings.workspace_name": "Nome do espaço de trabalho",
  "workspace.setup.abilities.decisions": "Guardar decisões",
  "workspace.setup.abilities.decisions_detail": "Lembrar o que vocês decidem e por quê",
  "workspace.setup.abilities.documents": "Responder com base nos seus documentos",
  "workspace.setup.abilities.documents_detail":
    "Responder a perguntas com os arquivos compartilhados que você escolher",
  "workspace.setup.abilities.follow_up": "Dar sequência às reuniões",
  "workspace.setup.abilities.follow_up_detail": "Acompanhar as tarefas combinadas em cada reunião",
  "workspace.setup.abilities.notion_save": "Salvar no Notion",
  "workspace.setup.abilities.notion_save_detail":
    "Registrar o que a equipe sabe nas páginas que você escolher",
  "workspace.setup.abilities.prs": "Abrir pull requests",
  "workspace.setup.abilities.reviews": "Revisar código",
  "workspace.setup.abilities.reviews_detail":
    "Ler os repositórios que você escolher e revisar os pull requests deles",
  "workspace.setup.abilities.spend": "Entender os gastos",
  "workspace.setup.abilities.spend_detail": "Ler despesas e transações, sem pagar nem aprovar nada",
  "workspace.setup.abilities.tasks": "Cuidar das issues",
  "workspace.setup.abilities.tasks_detail": "Criar e atualizar issues depois que alguém confirmar",
  "workspace.setup.abilities.transcripts": "Guardar transcrições",
  "workspace.setup.abilities.transcripts_detail":
    "Guardar as transcrições de reuniões compartilhadas no espaço de trabalho",
  "workspace.setup.category.coding": "Programação",
  "workspace.setup.category.coding_detail":
    "As ferramentas e os modelos que seu espaço de trabalho usa para revisões de código, pull requests e trabalho em projetos.",
  "workspace.setup.category.communication": "Comunicação",
  "workspace.setup.category.communication_detail": "Ferramentas para conversas, agendamentos e contatos.",
  "workspace.setup.category.data": "Dados",
  "workspace.setup.category.data_detail":
    "Os arquivos, documentos e fontes de dados do seu espaço de trabalho.",
  "workspace.setup.category.finance": "Finanças",
  "workspace.setup.category.finance_detail": "Ferramentas para o que sua empresa gasta e ganha.",
  "workspace.setup.category.knowledge": "Conhecimento",
  "workspace.setup.code.pr_permissions": "Os membros podem pedir ao Vesk que abra pull requests",
  "workspace.setup.connector.coming_soon": "Em breve",
  "workspace.setup.connector.detail": "O Vesk usa quando alguém pede em uma conversa do espaço de trabalho",
  "workspace.setup.connector.use": "Usar {name} nas conversas do espaço de trabalho",
  "workspace.setup.connector.via": "Pela sua conta de {name}",
  "workspace.setup.knowledge_detail":
    "Ferramentas para o que a equipe sabe: notas, reuniões, tarefas e decisões.",
  "workspace.setup.memory.learn": "Aprender como vocês trabalham",
  "workspace.setup.memory.learn_detail":
    "Conhecer projetos, pessoas e hábitos pelas conversas em que todos são membros",
  "workspace.setup.memory.retention": "Escolher por quanto tempo lembrar",
  "workspace.setup.memory.retention_detail": "Decidir por quanto tempo o Vesk guarda o que aprende",
  "workspace.setup.memory.review": "Revisar o que o Vesk lembra",
  "workspace.setup.memory.review_detail": "Ver, corrigir ou remover",
  "workspace.setup.models.automatic": "O Vesk escolhe",
  "workspace.setup.shareable.drive": "Nas conversas do espaço de trabalho, o Vesk lê arquivos compartilhados",
  "workspace.setup.shareable.granola": "Nas conversas do espaço de trabalho, o Vesk lê notas de reuniões",
  "workspace.setup.shareable.notion": "Nas conversas do espaço de trabalho, o Vesk lê páginas do Notion",
  "workspace.setup.shareable.slack": "Nas conversas do espaço de trabalho, o Vesk lê o que foi dito no Slack",
  "workspace.shared.title": "Compartilhado com o espaço de trabalho",
  "workspace.title": "Espaço de trabalho",
};
