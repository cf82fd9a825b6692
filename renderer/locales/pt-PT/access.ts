/*
 * Provides the European Portuguese text for choosing what the assistant may use about a person in
 * a conversation: connections, location, memory and wallet. Short labels name the access levels,
 * longer explanations say what a level allows, and separate questions cover a named group, a list
 * of people and the general case. The reader is addressed informally, as in "Escolhe" and "a tua",
 * unlike the Brazilian groups, which use "você" forms. Copying a sentence from one to the other
 * would therefore mix two forms of address.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { access as english } from "@/renderer/locales/en/access";

/**
 * Check the key against the meaning before reusing an entry. "personalized" is shown as
 * "Equilibrado", while "custom" and "customized" are both "Personalizado". "private" points in
 * opposite directions: connections.private_explanation is the narrowest level, using just what is
 * said in the conversation, but memory_chooser.private_description is the widest, covering
 * everything including private details. "Desativada" and "Pública" are feminine to agree with
 * "Memória". The count entry places its label before the numbers, so 2 of 5 reads "Ativas: 2 de 5"
 * and the sentence needs no plural forms.
 */
export const access: TranslationOf<typeof english, "pt-PT"> = {
  "chat_access.others": {
    zero: "mais {count} pessoas",
    one: "mais {count} pessoa",
    many: "mais {count} pessoas",
    other: "mais {count} pessoas",
  },
  "chat_access.set_connections": "Escolher o que o Vesk pode usar",
  "contacts.title": "Contactos",
  "location.title": "Localização",
  "photos.title": "Fotografias",
  "screen_time.title": "Tempo de ecrã",
  "thread_settings.access.chat_only": "Só a conversa",
  "thread_settings.access.connected": "Total",
  "thread_settings.access.connections.add_account": "Adicionar outra conta",
  "thread_settings.access.connections.balanced_explanation":
    "O Vesk usa a tua localização e aquilo que sabe sobre ti e que pode ser partilhado.",
  "thread_settings.access.connections.connect_more": "Ligar mais",
  "thread_settings.access.connections.count": "Ativas: {enabled} de {total}",
  "thread_settings.access.connections.customized_explanation": "O Vesk usa o que permitiste aqui.",
  "thread_settings.access.connections.description": "Escolhe o que o Vesk usa sobre ti nesta conversa.",
  "thread_settings.access.connections.full_explanation":
    "O Vesk usa tudo o que sabe sobre ti, a tua localização e as tuas ligações.",
  "thread_settings.access.connections.group_question": "O que pode o Vesk usar sobre ti em {name}?",
  "thread_settings.access.connections.health_title": "Saúde",
  "thread_settings.access.connections.memory_description": "O que o Vesk sabe sobre ti.",
  "thread_settings.access.connections.memory_title": "Memória",
  "thread_settings.access.connections.people_question": "O que pode o Vesk usar sobre ti com {names}?",
  "thread_settings.access.connections.private_explanation": "O Vesk usa apenas o que é dito nesta conversa.",
  "thread_settings.access.connections.title": "O que pode o Vesk usar sobre ti aqui?",
  "thread_settings.access.connections.wallet_boundary":
    "As palavras-passe e os números de cartões nunca aparecem na conversa.",
  "thread_settings.access.connections.wallet_description": "Escolhe o que o Vesk pode usar nesta conversa.",
  "thread_settings.access.connections.wallet_none": "Nada",
  "thread_settings.access.custom": "Personalizado",
  "thread_settings.access.customized": "Personalizado",
  "thread_settings.access.memory_chooser.existing_access": "Como até agora",
  "thread_settings.access.memory_chooser.off_description": "O Vesk não usa nada do que tem na memória.",
  "thread_settings.access.memory_chooser.off_title": "Desativada",
  "thread_settings.access.memory_chooser.private_description": "Tudo, incluindo o que é privado.",
  "thread_settings.access.memory_chooser.private_short_title": "Tudo",
  "thread_settings.access.memory_chooser.private_title": "Contexto pessoal completo",
  "thread_settings.access.memory_chooser.public_description": "O que qualquer pessoa pode saber.",
  "thread_settings.access.memory_chooser.public_short_title": "Pública",
  "thread_settings.access.memory_chooser.public_title": "Detalhes públicos",
  "thread_settings.access.memory_chooser.warning_description":
    "Toda a gente aqui pode ler as respostas do Vesk.",
  "thread_settings.access.personalized": "Equilibrado",
  "thread_settings.access.title": "O que o Vesk pode usar",
};
