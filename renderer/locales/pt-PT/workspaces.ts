/*
 * Supplies the European Portuguese text for living with a workspace after it exists: members and
 * roles, invitations and links, shared accounts, default permissions, appearance, leaving and
 * deleting. It also carries the setup descriptions of abilities, categories, connectors and
 * memory, which complement the setup flow's own catalogue. Many strings come in pairs for admins
 * and members, because admins choose what is shared while members are told who chooses. Failure
 * texts often state what is still true, for example that sharing remains active, so the reader
 * does not assume the change took effect.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaces as english } from "@/renderer/locales/en/workspaces";

/**
 * Some texts point to others by their visible label: transfer help names "Pessoas" and
 * "Participação", so renaming either title means editing the help as well. Pronouns rely on nouns
 * outside their string: "com ela" means the colour, "Quem o tiver" the link, "as escolhem" the
 * default permissions. Ownership wording must keep its order, since an owner hands over the
 * workspace before leaving, and a person with an unanswered invitation cannot receive it. Deleting
 * affects everyone and cannot be undone, whereas leaving can be reversed by a new invitation. A
 * person count of 1 gives "1 pessoa", 3 gives "3 pessoas".
 */
export const workspaces: TranslationOf<typeof english, "pt-PT"> = {
  "user.name_list.person_count": {
    zero: "{count} pessoas",
    one: "{count} pessoa",
    many: "{count} pessoas",
    other: "{count} pessoas",
  },
  "workspace.color.detail": "As novas conversas em {name} começam com ela.",
  "workspace.color.save_failed": "A cor não foi guardada. Tenta novamente.",
  "workspace.color.title": "Escolhe uma cor",
  "workspace.connections.choose": "Escolhe a conta a partilhar",
  "workspace.connections.load_failed":
    "Não foi possível carregar as tuas contas {app}. Ativa a opção para tentar novamente.",
  "workspace.connections.own_account": "A tua conta {app}",
  "workspace.connections.share_failed": "A partilha de {app} falhou. Tenta novamente.",
  "workspace.connections.shared_by_member": "Partilha a sua conta {app}",
  "workspace.connections.shared_by_you": "Partilhada por ti",
  "workspace.connections.stop_all": "Parar de partilhar",
  "workspace.connections.stop_all_description":
    "Em {name}, o Vesk deixa de ler as contas {app} de todos os membros. As contas continuam ligadas.",
  "workspace.connections.stop_all_title": "Parar de partilhar as contas {app} de toda a gente?",
  "workspace.connections.stop_failed": "A partilha de {app} continua ativa. Tenta novamente.",
  "workspace.connections.stop_sharing": "Parar de partilhar",
  "workspace.defaults.calendar_detail": "O Vesk vê quando tens tempo livre",
  "workspace.defaults.email_detail": "O Vesk encontra o que há no teu e-mail",
  "workspace.defaults.location_detail": "O Vesk sabe onde estás quando isso ajuda",
  "workspace.delete.confirm_title": "Eliminar {name}?",
  "workspace.delete.description":
    "Toda a gente perde este espaço de trabalho e todas as suas conversas. Isto não pode ser desfeito.",
  "workspace.delete.detail": "Para toda a gente, com todas as suas conversas",
  "workspace.delete.title": "Eliminar espaço de trabalho",
  "workspace.event.approve": "Aprovar",
  "workspace.former_member": "Antigo membro",
  "workspace.invite.title": "Convidar pessoas para {name}",
  "workspace.leave.confirm_title": "Sair de {name}?",
  "workspace.leave.description":
    "Perdes este espaço de trabalho e todas as suas conversas, até alguém te voltar a convidar.",
  "workspace.leave.detail": "Perdes também as suas conversas",
  "workspace.leave.title": "Sair do espaço de trabalho",
  "workspace.link.answer_failed": "A tua resposta não foi enviada. Tenta novamente.",
  "workspace.link.links_unavailable":
    "De momento, os links não estão disponíveis. Convida pessoas pelo nome de utilizador.",
  "workspace.link.make_failed": "Não foi possível criar o link. Tenta novamente.",
  "workspace.link.requests_title": "Pediram para entrar",
  "workspace.link.title": "Link de convite",
  "workspace.membership.failed":
    "Ainda estás no espaço de trabalho. Verifica a tua ligação à Internet e tenta novamente.",
  "workspace.membership.title": "Participação",
  "workspace.membership.unavailable": "Já não estás neste espaço de trabalho",
  "workspace.membership.unavailable_detail":
    "Alguém te removeu, ou o espaço de trabalho foi eliminado. O teu espaço pessoal continua aqui.",
  "workspace.new.title": "Novo espaço de trabalho",
  "workspace.people.admin_detail":
    "Os admins convidam e removem pessoas e mudam as definições e ligações do espaço de trabalho.",
  "workspace.people.admin_link":
    "Quem o tiver pode entrar, depois de confirmar o seu e-mail e ver o que é partilhado.",
  "workspace.people.cancel_detail":
    "Essa pessoa deixa de o poder aceitar. Podes voltar a convidá-la mais tarde.",
  "workspace.people.cancel_invitation": "Retirar convite",
  "workspace.people.cancel_title": "Retirar o convite enviado a {name}?",
  "workspace.people.change_failed": "A participação não foi alterada. Tenta novamente.",
  "workspace.people.confirm": "Confirmar",
  "workspace.people.domain_join": "Entrar com o e-mail da empresa",
  "workspace.people.domain_join_detail":
    "As pessoas com um endereço da tua empresa podem entrar por si próprias",
  "workspace.people.email_invites": "Convidar por e-mail",
  "workspace.people.email_invites_detail": "Enviar convites para endereços da empresa",
  "workspace.people.existing": "Essa pessoa já é membro ou já tem um convite.",
  "workspace.people.invited": "Convite enviado",
  "workspace.people.make_admin": "Tornar admin",
  "workspace.people.make_member": "Tornar membro",
  "workspace.people.manage": "Gerir {name}",
  "workspace.people.member_detail":
    "Essa pessoa continua no espaço de trabalho, mas deixa de poder gerir as pessoas e as definições.",
  "workspace.people.member_link": "Quem o tiver pode pedir para entrar. Depois, um admin decide.",
  "workspace.people.members": "Membros",
  "workspace.people.more_ways": "Mais formas de convidar",
  "workspace.people.owner_help":
    "Para saíres, passa primeiro o espaço de trabalho a outro membro, no menu dessa pessoa. Quem ainda não aceitou o convite não pode ficar com ele.",
  "workspace.people.pending": "Convites enviados",
  "workspace.people.remove_detail":
    "Essa pessoa perde o espaço de trabalho e todas as suas conversas. O que escreveu fica, e podes voltar a convidá-la mais tarde.",
  "workspace.people.remove_title": "Remover {name} deste espaço de trabalho?",
  "workspace.people.role_title": "Mudar a função de {name} para {role}?",
  "workspace.people.shares_end": "Contas que deixam de ser partilhadas: {apps}.",
  "workspace.people.title": "Pessoas",
  "workspace.people.transfer": "Transferir titularidade",
  "workspace.people.transfer_detail":
    "Essa pessoa passa a ser titular, e tu continuas como admin. Depois, podes sair em Participação.",
  "workspace.people.transfer_leave": "Transferir a titularidade para sair",
  "workspace.people.transfer_leave_detail":
    "Escolhe em Pessoas quem passa a ser titular. Depois disso, podes sair. Ou elimina o espaço de trabalho abaixo.",
  "workspace.people.transfer_title": "Transferir a titularidade para {name}?",
  "workspace.people.username": "Convidar pelo nome de utilizador",
  "workspace.people.username_not_found": "Ninguém no Vesk tem esse nome de utilizador.",
  "workspace.people.username_placeholder": "@nomedeutilizador",
  "workspace.role.admin": "Admin",
  "workspace.role.member": "Membro",
  "workspace.role.owner": "Titular",
  "workspace.settings.capabilities": "Capacidades",
  "workspace.settings.color": "Cor das novas conversas",
  "workspace.settings.default_permissions": "Permissões predefinidas",
  "workspace.settings.default_sender": "Enviar e-mail a partir de",
  "workspace.settings.default_sender_hint":
    "O Vesk escreve a partir deste endereço nas conversas do espaço de trabalho.",
  "workspace.settings.default_sender_save_failed": "O endereço não foi alterado. Tenta novamente.",
  "workspace.settings.defaults_admin":
    "O que os membros partilham com o Vesk, a não ser que escolham outra coisa. Cada pessoa pode mudar isto para si em qualquer conversa.",
  "workspace.settings.defaults_failed": "As permissões predefinidas não foram guardadas. Tenta novamente.",
  "workspace.settings.defaults_intro":
    "Aplicam-se quando alguém inicia uma conversa com outros membros de {name} ou entra numa. O que as pessoas já partilham fica como está.",
  "workspace.settings.defaults_member":
    "São os admins que as escolhem. Podes mudar o que partilhas em qualquer conversa.",
  "workspace.settings.name_save_failed": "O nome não foi guardado. Tenta novamente.",
  "workspace.settings.personal_data": "Dados pessoais",
  "workspace.settings.picture_change": "Mudar imagem",
  "workspace.settings.picture_load_failed": "Não é possível abrir esta imagem",
  "workspace.settings.picture_save_failed": "A imagem não foi guardada. Tenta novamente.",
  "workspace.settings.picture_upload": "Adicionar imagem",
  "workspace.settings.share_admin":
    "Escolhe que contas {app} partilhar. Em {name}, o Vesk lê-as nas conversas em que toda a gente é membro.",
  "workspace.settings.share_member":
    "Os admins escolhem que contas {app} são partilhadas. Em {name}, o Vesk lê-as nas conversas em que toda a gente é membro.",
  "workspace.settings.shared_accounts_admin":
    "O Vesk lê estas contas nas conversas de {name} em que toda a gente é membro. Ainda não pode agir através delas.",
  "workspace.settings.shared_accounts_failed": "A conta continua a ser partilhada. Tenta novamente.",
  "workspace.settings.workspace_name": "Nome do espaço de trabalho",
  "workspace.setup.abilities.decisions": "Guardar decisões",
  "workspace.setup.abilities.decisions_detail": "Lembrar-se do que é decidido, e porquê",
  "workspace.setup.abilities.documents": "Responder a partir dos teus documentos",
  "workspace.setup.abilities.documents_detail":
    "Responder a perguntas com base nos ficheiros partilhados que escolheres",
  "workspace.setup.abilities.follow_up": "Dar seguimento às reuniões",
  "workspace.setup.abilities.follow_up_detail": "Acompanhar as tarefas combinadas em cada reunião",
  "workspace.setup.abilities.notion_save": "Guardar no Notion",
  "workspace.setup.abilities.notion_save_detail": "Escrever o que a equipa sabe nas páginas que escolheres",
  "workspace.setup.abilities.prs": "Abrir pull requests",
  "workspace.setup.abilities.reviews": "Rever código",
  "workspace.setup.abilities.reviews_detail":
    "Ler os repositórios que escolheres e rever os seus pull requests",
  "workspace.setup.abilities.spend": "Perceber os gastos",
  "workspace.setup.abilities.spend_detail": "Ler despesas e transações, sem pagar nem aprovar nada",
  "workspace.setup.abilities.tasks": "Tratar de issues",
  "workspace.setup.abilities.tasks_detail": "Criar e atualizar issues depois de alguém confirmar",
  "workspace.setup.abilities.transcripts": "Guardar transcrições",
  "workspace.setup.abilities.transcripts_detail":
    "Guardar no espaço de trabalho as transcrições de reuniões que partilhares",
  "workspace.setup.category.coding": "Programação",
  "workspace.setup.category.coding_detail":
    "As ferramentas e os modelos que o teu espaço de trabalho usa para revisões de código, pull requests e trabalho em projetos.",
  "workspace.setup.category.communication": "Comunicação",
  "workspace.setup.category.communication_detail": "Ferramentas para conversas, agendamento e contactos.",
  "workspace.setup.category.data": "Dados",
  "workspace.setup.category.data_detail":
    "Os ficheiros, documentos e fontes de dados do teu espaço de trabalho.",
  "workspace.setup.category.finance": "Finanças",
  "workspace.setup.category.finance_detail": "Ferramentas para o que a tua empresa gasta e ganha.",
  "workspace.setup.category.knowledge": "Conhecimento",
  "workspace.setup.code.pr_permissions": "Os membros podem pedir ao Vesk que abra pull requests",
  "workspace.setup.connector.coming_soon": "Brevemente",
  "workspace.setup.connector.detail": "O Vesk usa-o quando alguém pede numa conversa do espaço de trabalho",
  "workspace.setup.connector.use": "Usar {name} nas conversas do espaço de trabalho",
  "workspace.setup.connector.via": "Através da tua conta {name}",
  "workspace.setup.knowledge_detail":
    "Ferramentas para o que a equipa sabe: notas, reuniões, tarefas e decisões.",
  "workspace.setup.memory.learn": "Aprender como a equipa trabalha",
  "workspace.setup.memory.learn_detail":
    "Conhecer projetos, pessoas e hábitos a partir das conversas em que toda a gente é membro",
  "workspace.setup.memory.retention": "Escolher durante quanto tempo o Vesk se lembra",
  "workspace.setup.memory.retention_detail": "Decidir durante quanto tempo o Vesk guarda o que aprende",
  "workspace.setup.memory.review": "Rever o que o Vesk sabe",
  "workspace.setup.memory.review_detail": "Ver, corrigir ou remover",
  "workspace.setup.models.automatic": "O Vesk escolhe",
  "workspace.setup.shareable.drive": "Nas conversas do espaço de trabalho, o Vesk lê ficheiros partilhados",
  "workspace.setup.shareable.granola": "Nas conversas do espaço de trabalho, o Vesk lê notas de reuniões",
  "workspace.setup.shareable.notion": "Nas conversas do espaço de trabalho, o Vesk lê páginas do Notion",
  "workspace.setup.shareable.slack": "Nas conversas do espaço de trabalho, o Vesk lê o que foi dito no Slack",
  "workspace.shared.title": "Partilhado com o espaço de trabalho",
  "workspace.title": "Espaço de trabalho",
};
