/*
 * Supplies the Indonesian text for choosing what Vesk may use about the user in a chat:
 * connections, location, health, memory and wallet. An access level has a short label and a longer
 * explanation under separate keys, and both need to describe the same scope. The memory chooser
 * repeats that pattern with full titles, short titles and descriptions. These sentences tell users
 * what is shared, so a change in access behaviour calls for a matching change here.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { access as english } from "@/renderer/locales/en/access";

/**
 * Indonesian has a single plural category, so `chat_access.others` has no `one` form; `zero` and
 * `other` match, giving "0 lainnya" and "3 lainnya". Labels and explanations use different key
 * names for the same level: `personalized` reads "Seimbang" (balanced) and goes with
 * `balanced_explanation`, and `connected` reads "Penuh" (full) and goes with `full_explanation`.
 * The question has three forms: one for "here", one with a group `{name}` and one with a list of
 * `{names}`. With 2 of 5 enabled, the count reads "2 dari 5 aktif".
 */
export const access: TranslationOf<typeof english, "id"> = {
  "chat_access.others": { zero: "{count} lainnya", other: "{count} lainnya" },
  "chat_access.set_connections": "Pilih yang bisa digunakan Vesk",
  "contacts.title": "Kontak",
  "location.title": "Lokasi",
  "photos.title": "Foto",
  "screen_time.title": "Durasi layar",
  "thread_settings.access.chat_only": "Obrolan ini saja",
  "thread_settings.access.connected": "Penuh",
  "thread_settings.access.connections.add_account": "Tambahkan akun lain",
  "thread_settings.access.connections.balanced_explanation":
    "Vesk menggunakan lokasimu, dan hal yang diingatnya tentangmu yang boleh dibagikan.",
  "thread_settings.access.connections.connect_more": "Hubungkan lebih banyak",
  "thread_settings.access.connections.count": "{enabled} dari {total} aktif",
  "thread_settings.access.connections.customized_explanation": "Vesk menggunakan yang kamu izinkan di sini.",
  "thread_settings.access.connections.description":
    "Pilih apa saja tentangmu yang digunakan Vesk di obrolan ini.",
  "thread_settings.access.connections.full_explanation":
    "Vesk menggunakan semua yang diingatnya tentangmu, lokasimu, dan koneksimu.",
  "thread_settings.access.connections.group_question":
    "Apa saja tentangmu yang bisa digunakan Vesk di {name}?",
  "thread_settings.access.connections.health_title": "Kesehatan",
  "thread_settings.access.connections.memory_description": "Yang diingat Vesk tentangmu.",
  "thread_settings.access.connections.memory_title": "Memori",
  "thread_settings.access.connections.people_question":
    "Apa saja tentangmu yang bisa digunakan Vesk di obrolan dengan {names}?",
  "thread_settings.access.connections.private_explanation":
    "Vesk hanya menggunakan yang dibicarakan di obrolan ini.",
  "thread_settings.access.connections.title": "Apa saja tentangmu yang bisa digunakan Vesk di sini?",
  "thread_settings.access.connections.wallet_boundary":
    "Kata sandi dan nomor kartu tidak pernah ditampilkan di obrolan.",
  "thread_settings.access.connections.wallet_description": "Pilih yang bisa digunakan Vesk di obrolan ini.",
  "thread_settings.access.connections.wallet_none": "Tidak ada",
  "thread_settings.access.custom": "Khusus",
  "thread_settings.access.customized": "Khusus",
  "thread_settings.access.memory_chooser.existing_access": "Seperti sebelumnya",
  "thread_settings.access.memory_chooser.off_description": "Vesk tidak menggunakan apa pun yang diingatnya.",
  "thread_settings.access.memory_chooser.off_title": "Nonaktif",
  "thread_settings.access.memory_chooser.private_description": "Semuanya, termasuk hal pribadi.",
  "thread_settings.access.memory_chooser.private_short_title": "Semua",
  "thread_settings.access.memory_chooser.private_title": "Konteks pribadi lengkap",
  "thread_settings.access.memory_chooser.public_description": "Yang boleh diketahui siapa saja.",
  "thread_settings.access.memory_chooser.public_short_title": "Publik",
  "thread_settings.access.memory_chooser.public_title": "Detail publik",
  "thread_settings.access.memory_chooser.warning_description":
    "Semua orang di sini bisa membaca jawaban Vesk.",
  "thread_settings.access.personalized": "Seimbang",
  "thread_settings.access.title": "Yang bisa digunakan Vesk",
};
