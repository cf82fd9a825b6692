/*
 * Provides the Malay text for the state of the application itself: being offline, opening a
 * session or failing to, needing an update, and having just been installed. It is a flat map of
 * strings, and two of them take a slot, {version} and {url}.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * The session failures name different causes and remedies, so they should not be merged.
 * auth_failed and profile_failed say things resume once the person is online again,
 * secure_storage_failed asks for a restart and for permission to be granted, and storage_failed
 * points to free space on the device. app.banner.update announces a new version that is ready,
 * whereas update_required says the current one is no longer supported.
 */
export const app: TranslationOf<typeof english, "ms"> = {
  "app.banner.offline": "Anda di luar talian.",
  "app.banner.reload": "Muat semula",
  "app.banner.restart": "Mulakan semula",
  "app.banner.unreachable": "Vesk tidak dapat dihubungi sekarang. Mencuba lagi…",
  "app.banner.update": "Versi baharu Vesk sudah sedia.",
  "app.session.auth_failed":
    "Tidak dapat menyemak log masuk anda. Jika anda di luar talian, Vesk akan meneruskannya sebaik sahaja anda kembali dalam talian.",
  "app.session.loading": "Membuka akaun anda…",
  "app.session.outdated": "Versi Vesk yang lebih baharu telah menggunakan data pada peranti ini.",
  "app.session.profile_failed":
    "Tidak dapat memuatkan akaun anda. Jika anda di luar talian, Vesk akan meneruskannya sebaik sahaja anda kembali dalam talian.",
  "app.session.reload": "Muat semula",
  "app.session.restart": "Mulakan semula Vesk",
  "app.session.secure_storage_failed":
    "Vesk tidak dapat membaca maklumat log masuk anda daripada storan selamat komputer anda. Mulakan semula Vesk dan benarkan akses jika komputer anda meminta kebenaran.",
  "app.session.services_failed": "Tidak dapat memulakan Vesk sepenuhnya. Cuba lagi.",
  "app.session.sign_out_failed": "Tidak dapat menyelesaikan log keluar anda. Cuba lagi.",
  "app.session.storage_failed":
    "Tidak dapat membuka data Vesk pada peranti ini. Pastikan masih ada ruang kosong. Cuba lagi.",
  "app.session.teardown_failed": "Tidak dapat menutup sesi terakhir anda. Cuba lagi.",
  "app.session.unavailable": "Log masuk tidak tersedia dalam binaan ini.",
  "app.update_required.action": "Kemas kini sekarang",
  "app.update_required.desc":
    "Versi Vesk ini tidak lagi disokong. Sila kemas kini untuk terus menggunakan Vesk.",
  "app.update_required.title": "Masa untuk mengemas kini",
  "install.done": "Vesk telah dipasang",
  "install.updated": "Vesk telah dikemas kini kepada versi {version}",
  "settings.developer.active": "Menggunakan {url}",
  "settings.developer.reset": "Tetapkan semula",
  "settings.developer.reset_failed": "Tidak dapat menetapkan semula pelayan. Sila cuba lagi.",
  "settings.developer.restart": "Mulakan semula Vesk",
};
