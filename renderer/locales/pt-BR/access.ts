/*
 * Holds the wording for choosing what Vesk may use about a person in a conversation: memory,
 * location, connections and wallet items. The English module is imported only as a type, so it
 * shapes this object during type checking and adds nothing at run time. Text in braces is a
 * placeholder whose name must survive translation exactly, because the value is matched by that
 * name and not by position.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { access as english } from "@/renderer/locales/en/access";

/**
 * The word "private" in these keys points in two opposite directions.
 * `connections.private_explanation` describes the narrowest access, only what is said in this
 * conversation, whereas `memory_chooser.private_*` describes the widest memory choice, including
 * personal details. Swapping their texts would tell people the reverse of what they are choosing.
 * `custom` and `customized` share one wording but remain separate keys. Short labels such as
 * "Desativada" and "Pública" are feminine to agree with "Memória". In `chat_access.others`, a
 * count of 1 gives "mais 1 pessoa" and 3 gives "mais 3 pessoas"; `connections.count` with 2 and 5
 * gives "Em uso: 2 de 5".
 */
export const access: TranslationOf<typeof english, "pt-BR"> = {
  "chat_access.others": {
    zero: "mais {count} pessoas",
    one: "mais {count} pessoa",
    many: "mais {count} pessoas",
    other: "mais {count} pessoas",
  },
  "chat_access.set_connections": "Escolher o que o Vesk pode usar",
  "contacts.title": "Contatos",
  "location.title": "Localização",
  "photos.title": "Fotos",
  "screen_time.title": "Tempo de Uso",
  "thread_settings.access.chat_only": "Só a conversa",
  "thread_settings.access.connected": "Total",
  "thread_settings.access.connections.add_account": "Adicionar outra conta",
  "thread_settings.access.connections.balanced_explanation":
    "O Vesk usa sua localização e, do que lembra sobre você, só o que pode ser compartilhado.",
  "thread_settings.access.connections.connect_more": "Conectar mais",
  "thread_settings.access.connections.count": "Em uso: {enabled} de {total}",
  "thread_settings.access.connections.customized_explanation": "O Vesk usa o que você permitiu aqui.",
  "thread_settings.access.connections.description": "Escolha o que o Vesk usa sobre você nesta conversa.",
  "thread_settings.access.connections.full_explanation":
    "O Vesk usa tudo o que lembra sobre você, sua localização e suas conexões.",
  "thread_settings.access.connections.group_question": "O que o Vesk pode usar sobre você em {name}?",
  "thread_settings.access.connections.health_title": "Saúde",
  "thread_settings.access.connections.memory_description": "O que o Vesk lembra sobre você.",
  "thread_settings.access.connections.memory_title": "Memória",
  "thread_settings.access.connections.people_question": "O que o Vesk pode usar sobre você com {names}?",
  "thread_settings.access.connections.private_explanation": "O Vesk usa apenas o que é dito nesta conversa.",
  "thread_settings.access.connections.title": "O que o Vesk pode usar sobre você aqui?",
  "thread_settings.access.connections.wallet_boundary":
    "Senhas e números de cartão nunca aparecem na conversa.",
  "thread_settings.access.connections.wallet_description": "Escolha o que o Vesk pode usar nesta conversa.",
  "thread_settings.access.connections.wallet_none": "Nada",
  "thread_settings.access.custom": "Personalizado",
  "thread_settings.access.customized": "Personalizado",
  "thread_settings.access.memory_chooser.existing_access": "Como antes",
  "thread_settings.access.memory_chooser.off_description": "O Vesk não usa nada do que lembra.",
  "thread_settings.access.memory_chooser.off_title": "Desativada",
  "thread_settings.access.memory_chooser.private_description": "Tudo, até o que é particular.",
  "thread_settings.access.memory_chooser.private_short_title": "Tudo",
  "thread_settings.access.memory_chooser.private_title": "Contexto pessoal completo",
  "thread_settings.access.memory_chooser.public_description": "O que qualquer pessoa pode saber.",
  "thread_settings.access.memory_chooser.public_short_title": "Pública",
  "thread_settings.access.memory_chooser.public_title": "Detalhes públicos",
  "thread_settings.access.memory_chooser.warning_description":
    "Todo mundo aqui pode ler as respostas do Vesk.",
  "thread_settings.access.personalized": "Equilibrado",
  "thread_settings.access.title": "O que o Vesk pode usar",
};
