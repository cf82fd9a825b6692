/*
 * Provides Indonesian text for picking Google Drive files and Notion pages and for reading a
 * document inside the app. Both pickers keep "nothing found" apart from "could not load".
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

/**
 * Two Drive texts explain missing files: "limited" says that just the files this account shared
 * with the assistant are shown, while "incomplete" says Google couldn't search everywhere. The
 * partial notice tells the reader that the document continues beyond the displayed beginning.
 */
export const resources: TranslationOf<typeof english, "id"> = {
  "connectors.picker.account": "Akun",
  "drive.files.connect_first": "Untuk memilih berkas, hubungkan Google Drive di pengaturan.",
  "drive.files.empty": "Berkas tidak ditemukan.",
  "drive.files.error": "Tidak bisa memuat berkasmu.",
  "drive.files.find": "Cari",
  "drive.files.incomplete":
    "Google tidak bisa mencari di semua tempat, jadi mungkin ada berkas yang tidak muncul.",
  "drive.files.limited": "Hanya berkas yang dibagikan akun ini dengan Vesk yang ditampilkan.",
  "drive.files.more": "Tampilkan lebih banyak",
  "drive.files.search": "Cari di berkasmu",
  "drive.files.type": "Jenis",
  "notion.pages.connect_first": "Untuk mencari halaman, hubungkan Notion di pengaturan.",
  "notion.pages.empty": "Halaman tidak ditemukan.",
  "notion.pages.error": "Tidak bisa memuat halamanmu.",
  "notion.pages.find": "Cari",
  "notion.pages.search": "Cari, atau tempelkan tautan",
  "resources.viewer.connect_first":
    "Untuk membaca ini di sini, hubungkan akun yang memilikinya di pengaturan.",
  "resources.viewer.error": "Tidak bisa membuka dokumen ini.",
  "resources.viewer.no_text": "Tidak ada teks di dokumen ini.",
  "resources.viewer.open": "Buka di {provider}",
  "resources.viewer.partial": "Ini hanya bagian awal dokumen.",
};
