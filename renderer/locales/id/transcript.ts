import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { transcript as english } from "@/renderer/locales/en/transcript";

/**
 * The done and to_do values end in a colon and a space because they are prefixes: "Selesai: "
 * before "beli susu" gives "Selesai: beli susu". Trimming them would run the words together.
 */
export const transcript: TranslationOf<typeof english, "id"> = {
  "chat.history.failed": "Tidak bisa memuat pesan. Coba lagi.",
  "chat.text.code": "Kode",
  "chat.text.done": "Selesai: ",
  "chat.text.table": "Tabel",
  "chat.text.to_do": "Belum selesai: ",
  "chat.transcript.announce.attachment": "{name} mengirim lampiran",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "Pesan",
  "chat.transcript.open_latest": "Ke pesan terbaru",
  "chat.transcript.scroll_to_newest": "Gulir ke pesan terbaru",
  "chat.unsupported.title": "Pesan ini tidak bisa ditampilkan",
};
