/*
 * Holds the Indonesian text for connection and update banners, for starting and ending a session,
 * for the forced update screen and for developer server settings. Session failures are split by
 * cause, so each message can suggest a fitting remedy. `app.banner` keys are also used by the
 * shell section, so both need checking before one is added.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * The sign-in and profile failures promise that Vesk resumes once the user is online again, so
 * they depend on that retry taking place. The secure storage text gives its steps in order:
 * restart first, then allow access if asked. `{version}` takes the bare number, so "2.4" gives
 * "Vesk sudah diperbarui ke versi 2.4".
 */
export const app: TranslationOf<typeof english, "id"> = {
  "app.banner.offline": "Kamu sedang offline.",
  "app.banner.reload": "Muat ulang",
  "app.banner.restart": "Mulai ulang",
  "app.banner.unreachable": "Tidak dapat menghubungi Vesk saat ini. Mencoba lagi…",
  "app.banner.update": "Versi baru Vesk sudah siap.",
  "app.session.auth_failed":
    "Tidak dapat memeriksa sesi masukmu. Jika kamu sedang offline, Vesk akan melanjutkannya begitu kamu kembali online.",
  "app.session.loading": "Membuka akunmu…",
  "app.session.outdated": "Versi Vesk yang lebih baru telah menggunakan data di perangkat ini.",
  "app.session.profile_failed":
    "Tidak dapat memuat akunmu. Jika kamu sedang offline, Vesk akan melanjutkannya begitu kamu kembali online.",
  "app.session.reload": "Muat ulang",
  "app.session.restart": "Mulai ulang Vesk",
  "app.session.secure_storage_failed":
    "Vesk tidak dapat membaca sesi masukmu dari penyimpanan aman komputer kamu. Mulai ulang Vesk, lalu izinkan akses jika diminta.",
  "app.session.services_failed": "Tidak dapat memulai Vesk sepenuhnya.",
  "app.session.sign_out_failed": "Tidak dapat menyelesaikan proses keluar.",
  "app.session.storage_failed":
    "Tidak dapat membuka data Vesk di perangkat ini. Pastikan masih ada ruang kosong, lalu coba lagi.",
  "app.session.teardown_failed": "Tidak dapat menutup sesi terakhirmu.",
  "app.session.unavailable": "Versi Vesk ini tidak bisa dipakai untuk masuk.",
  "app.update_required.action": "Perbarui sekarang",
  "app.update_required.desc": "Perbarui agar tetap bisa menggunakan Vesk. Versi ini sudah tidak didukung.",
  "app.update_required.title": "Waktunya memperbarui",
  "install.done": "Vesk sudah terinstal",
  "install.updated": "Vesk sudah diperbarui ke versi {version}",
  "settings.developer.active": "Menggunakan {url}",
  "settings.developer.reset": "Atur ulang",
  "settings.developer.reset_failed": "Tidak bisa mengatur ulang server. Coba lagi.",
  "settings.developer.restart": "Mulai ulang Vesk",
};
