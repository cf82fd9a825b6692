/*
 * Supplies the Italian wording for choosing what the assistant may use in a chat: location,
 * connected accounts, memory, health data and the wallet. The texts pair short names for access
 * levels with sentences that explain what each level lets the assistant draw on. Because users
 * decide from these sentences, a change in what a level grants needs a matching change here.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { access as english } from "@/renderer/locales/en/access";

/**
 * In chat_access.others, 1 gives "1 altra persona" and 4 gives "4 altre persone"; the many form
 * covers Italian's category for numbers such as 1,000,000 and reads like other. The
 * connections.count text puts its label first, so "Attivi: 1 su 5" needs no agreement with the
 * number. Disattivata and Pubblica are feminine to agree with Memoria. The questions differ in
 * their placeholder: group_question takes one {name}, people_question takes {names}. The custom
 * and customized keys share a text but remain two keys.
 */
export const access: TranslationOf<typeof english, "it"> = {
  "chat_access.others": {
    zero: "{count} altre persone",
    one: "{count} altra persona",
    many: "{count} altre persone",
    other: "{count} altre persone",
  },
  "chat_access.set_connections": "Scegli che cosa può usare Vesk",
  "contacts.title": "Contatti",
  "location.title": "Posizione",
  "photos.title": "Foto",
  "screen_time.title": "Tempo di utilizzo",
  "thread_settings.access.chat_only": "Solo chat",
  "thread_settings.access.connected": "Completo",
  "thread_settings.access.connections.add_account": "Aggiungi un altro account",
  "thread_settings.access.connections.balanced_explanation":
    "Vesk usa la tua posizione e i ricordi su di te che si possono condividere.",
  "thread_settings.access.connections.connect_more": "Collega altri account",
  "thread_settings.access.connections.count": "Attivi: {enabled} su {total}",
  "thread_settings.access.connections.customized_explanation": "Vesk usa ciò che hai consentito qui.",
  "thread_settings.access.connections.description": "Scegli quali tuoi dati usa Vesk in questa chat.",
  "thread_settings.access.connections.full_explanation":
    "Vesk usa la tua posizione, i tuoi account collegati e tutto ciò che ricorda di te.",
  "thread_settings.access.connections.group_question": "Quali tuoi dati può usare Vesk in {name}?",
  "thread_settings.access.connections.health_title": "Salute",
  "thread_settings.access.connections.memory_description": "Ciò che Vesk ricorda di te.",
  "thread_settings.access.connections.memory_title": "Memoria",
  "thread_settings.access.connections.people_question": "Quali tuoi dati può usare Vesk con {names}?",
  "thread_settings.access.connections.private_explanation":
    "Vesk usa solo ciò che viene detto in questa chat.",
  "thread_settings.access.connections.title": "Quali tuoi dati può usare Vesk qui?",
  "thread_settings.access.connections.wallet_boundary":
    "Le password e i numeri delle carte non compaiono mai nella chat.",
  "thread_settings.access.connections.wallet_description": "Scegli che cosa può usare Vesk in questa chat.",
  "thread_settings.access.connections.wallet_none": "Niente",
  "thread_settings.access.custom": "Su misura",
  "thread_settings.access.customized": "Su misura",
  "thread_settings.access.memory_chooser.existing_access": "Come prima",
  "thread_settings.access.memory_chooser.off_description": "Vesk non usa nulla di ciò che ricorda.",
  "thread_settings.access.memory_chooser.off_title": "Disattivata",
  "thread_settings.access.memory_chooser.private_description": "Tutto, anche le cose private.",
  "thread_settings.access.memory_chooser.private_short_title": "Tutto",
  "thread_settings.access.memory_chooser.private_title": "Contesto personale completo",
  "thread_settings.access.memory_chooser.public_description": "Ciò che chiunque può sapere.",
  "thread_settings.access.memory_chooser.public_short_title": "Pubblica",
  "thread_settings.access.memory_chooser.public_title": "Dettagli pubblici",
  "thread_settings.access.memory_chooser.warning_description":
    "Chiunque sia qui può leggere le risposte di Vesk.",
  "thread_settings.access.personalized": "Equilibrato",
  "thread_settings.access.title": "Che cosa può usare Vesk",
};
