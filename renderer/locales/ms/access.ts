/*
 * Supplies the Malay wording for choosing what the assistant may use about a person in a chat,
 * such as memory, location, wallet and connected accounts. The object is plain data with no logic,
 * and names in braces mark slots to be filled before the text is shown. Both imports are
 * type-only, so they disappear on compilation and the English catalogue serves here purely as a
 * type. The Malay object is checked against a type built from that catalogue and the "ms" tag, so
 * a change to the English keys can show up here as a type error.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { access as english } from "@/renderer/locales/en/access";

/**
 * Translate the text on the right, but leave keys and brace names as spelled: with enabled 2 and
 * total 5, the count line reads "2 daripada 5 dihidupkan". In chat_access.others, zero and other
 * match because a Malay noun keeps its form whatever the number. The balanced, customized, full
 * and private explanations describe different levels of use and must stay distinct: private limits
 * use to what is said in this chat, while full covers memory, location and connections. The keys
 * custom and customized both read "Tersuai" but are separate entries.
 */
export const access: TranslationOf<typeof english, "ms"> = {
  "chat_access.others": { zero: "{count} orang lain", other: "{count} orang lain" },
  "chat_access.set_connections": "Pilih apa yang boleh Vesk gunakan",
  "contacts.title": "Kenalan",
  "location.title": "Lokasi",
  "photos.title": "Foto",
  "screen_time.title": "Masa skrin",
  "thread_settings.access.chat_only": "Sembang ini sahaja",
  "thread_settings.access.connected": "Penuh",
  "thread_settings.access.connections.add_account": "Tambah akaun lain",
  "thread_settings.access.connections.balanced_explanation":
    "Vesk menggunakan lokasi anda, dan apa yang diingatnya tentang anda yang sesuai dikongsi.",
  "thread_settings.access.connections.connect_more": "Sambungkan lagi",
  "thread_settings.access.connections.count": "{enabled} daripada {total} dihidupkan",
  "thread_settings.access.connections.customized_explanation":
    "Vesk menggunakan apa yang anda benarkan di sini.",
  "thread_settings.access.connections.description":
    "Pilih apa yang digunakan oleh Vesk tentang anda dalam sembang ini.",
  "thread_settings.access.connections.full_explanation":
    "Vesk menggunakan semua yang diingatnya tentang anda, lokasi anda dan sambungan anda.",
  "thread_settings.access.connections.group_question":
    "Apakah yang boleh Vesk gunakan tentang anda dalam {name}?",
  "thread_settings.access.connections.health_title": "Kesihatan",
  "thread_settings.access.connections.memory_description": "Apa yang diingat oleh Vesk tentang anda.",
  "thread_settings.access.connections.memory_title": "Ingatan",
  "thread_settings.access.connections.people_question":
    "Apakah yang boleh Vesk gunakan tentang anda dalam sembang dengan {names}?",
  "thread_settings.access.connections.private_explanation":
    "Vesk hanya menggunakan apa yang dikatakan dalam sembang ini.",
  "thread_settings.access.connections.title": "Apakah yang boleh Vesk gunakan tentang anda di sini?",
  "thread_settings.access.connections.wallet_boundary":
    "Kata laluan dan nombor kad tidak sekali-kali ditunjukkan dalam sembang.",
  "thread_settings.access.connections.wallet_description":
    "Pilih apa yang boleh Vesk gunakan dalam sembang ini.",
  "thread_settings.access.connections.wallet_none": "Tiada",
  "thread_settings.access.custom": "Tersuai",
  "thread_settings.access.customized": "Tersuai",
  "thread_settings.access.memory_chooser.existing_access": "Seperti sebelum ini",
  "thread_settings.access.memory_chooser.off_description": "Vesk tidak menggunakan apa-apa yang diingatnya.",
  "thread_settings.access.memory_chooser.off_title": "Mati",
  "thread_settings.access.memory_chooser.private_description": "Semuanya, termasuk perkara peribadi.",
  "thread_settings.access.memory_chooser.private_short_title": "Semua",
  "thread_settings.access.memory_chooser.private_title": "Konteks peribadi penuh",
  "thread_settings.access.memory_chooser.public_description": "Apa yang boleh diketahui oleh sesiapa sahaja.",
  "thread_settings.access.memory_chooser.public_short_title": "Awam",
  "thread_settings.access.memory_chooser.public_title": "Butiran awam",
  "thread_settings.access.memory_chooser.warning_description":
    "Semua orang di sini boleh membaca jawapan Vesk.",
  "thread_settings.access.personalized": "Seimbang",
  "thread_settings.access.title": "Apa yang boleh Vesk gunakan",
};
