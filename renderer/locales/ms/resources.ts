/*
 * Words the Malay screens for finding Google Drive files and Notion pages and for reading a
 * document inside the app. An unconnected account, an empty result and a failed load have distinct
 * texts, because the user must do something different in each case.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

/**
 * Two Drive notices explain missing files for different reasons: one says the list holds just the
 * files shared with the app, the other that Google couldn't search everywhere. Merging them would
 * hide whether sharing more files could help. The partial notice tells readers that the text shown
 * is just the beginning.
 */
export const resources: TranslationOf<typeof english, "ms"> = {
  "connectors.picker.account": "Akaun",
  "drive.files.connect_first": "Untuk memilih fail, sambungkan Google Drive dalam tetapan.",
  "drive.files.empty": "Tiada fail ditemukan.",
  "drive.files.error": "Tidak dapat memuatkan fail anda.",
  "drive.files.find": "Cari",
  "drive.files.incomplete": "Google tidak dapat mencari di semua tempat, jadi sesetengah fail mungkin tiada.",
  "drive.files.limited": "Hanya fail yang dikongsi oleh akaun ini dengan Vesk disenaraikan.",
  "drive.files.more": "Tunjukkan lagi",
  "drive.files.search": "Cari fail anda",
  "drive.files.type": "Jenis",
  "notion.pages.connect_first": "Untuk mencari halaman, sambungkan Notion dalam tetapan.",
  "notion.pages.empty": "Tiada halaman ditemukan.",
  "notion.pages.error": "Tidak dapat memuatkan halaman anda.",
  "notion.pages.find": "Cari",
  "notion.pages.search": "Cari, atau tampalkan pautan",
  "resources.viewer.connect_first":
    "Untuk membaca ini di sini, sambungkan akaun yang menyimpannya dalam tetapan.",
  "resources.viewer.error": "Tidak dapat membuka dokumen ini.",
  "resources.viewer.no_text": "Tiada teks dalam dokumen ini.",
  "resources.viewer.open": "Buka dalam {provider}",
  "resources.viewer.partial": "Ini hanya permulaan dokumen.",
};
