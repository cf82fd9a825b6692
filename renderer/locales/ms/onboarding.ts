/*
 * Guides a new user in Malay through name, photo, connections, notifications, sign-in and password
 * import, and through bringing over what another assistant knows. Mail setup has separate texts
 * for a connection that failed and one that worked while the account isn't ready yet. Connection
 * descriptions say what the app will do with the access, so they serve as the basis for the user's
 * choice and not just as captions. Most errors end with a next step, often checking the connection
 * before another try.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { onboarding as english } from "@/renderer/locales/en/onboarding";

/**
 * Zero means different things in the password counts. For a finished import it says the logins are
 * already in the vault, while 12 reports 12 saved. For a partial import both forms print the
 * number and ask for another try, so 0 reads "0 maklumat log masuk disimpan". Connections use
 * plain "Lagi" at zero and "4 lagi" at four. {sheet} opens one sentence and sits inside others, so
 * its value appears with the same capitals in both places. The CSV format and the 10 MB limit are
 * part of the text.
 */
export const onboarding: TranslationOf<typeof english, "ms"> = {
  "assistant_import.action.continue": "Teruskan",
  "assistant_import.action.copy_again": "Salin semula",
  "assistant_import.action.copy_prompt": "Salin gesaan",
  "assistant_import.confirmation.description":
    "Tampalkan gesaan itu ke dalam pembantu anda. Apa yang diketahuinya tentang anda akan sampai kepada Vesk dengan sendirinya.",
  "assistant_import.confirmation.title": "Disalin",
  "assistant_import.copied": "Disalin",
  "assistant_import.description":
    "Salin gesaan untuk pembantu yang anda gunakan selama ini, dan Vesk bermula dengan apa yang diketahuinya tentang anda.",
  "assistant_import.error.unavailable": "Tidak dapat menyalin gesaan. Sila cuba lagi.",
  "assistant_import.status.expired": "Gesaan ini telah tamat tempoh. Sila salin yang baharu.",
  "assistant_import.status.received": "Vesk sudah mengenali anda",
  "assistant_import.title": "Bawa apa yang diketahui oleh pembantu anda",
  "connectors.status.connected": "Disambungkan",
  "finance.accounts.error.pending": "Masih menyambung. Ia akan muncul di sini tidak lama lagi.",
  "gmail.accounts.main_thread_unavailable": "Vesk belum sedia. Sila cuba lagi sebentar nanti.",
  "gmail.connect.error": "Tidak dapat menyambungkan Gmail. Sila semak sambungan anda, kemudian cuba lagi.",
  "gmail.onboarding.action.connect_gmail": "Sambungkan Gmail",
  "gmail.onboarding.action.connect_icloud": "Sambungkan iCloud Mail",
  "gmail.onboarding.action.connect_outlook": "Sambungkan Outlook",
  "gmail.onboarding.assistant_description":
    "Vesk mencari apa yang anda perlukan di dalamnya, memantau rancangan anda dan menulis draf balasan anda.",
  "gmail.onboarding.assistant_title": "Biar Vesk bantu dengan e-mel anda",
  "gmail.onboarding.permissions":
    "Vesk belum dibenarkan mencari dalam e-mel anda. Sila sambungkan Gmail semula dan benarkan akses itu.",
  "gmail.onboarding.refresh_error":
    "Gmail telah disambungkan, tetapi akaun anda belum sedia. Sila cuba lagi.",
  "mail.connect.error":
    "Tidak dapat menyambungkan peti mel anda. Sila semak sambungan anda, kemudian cuba lagi.",
  "mail.onboarding.refresh_error":
    "Peti mel anda telah disambungkan, tetapi akaun anda belum sedia. Sila cuba lagi.",
  "onboarding.avatar.description": "Supaya orang tahu itu anda.",
  "onboarding.avatar.error.save":
    "Tidak dapat menyimpan foto anda. Sila semak sambungan anda, kemudian cuba lagi.",
  "onboarding.avatar.title": "Tambah foto",
  "onboarding.connections.calendar": "Melihat masa lapang anda dan menambah acara",
  "onboarding.connections.connect_failed": "Tidak dapat disambungkan. Sila cuba lagi.",
  "onboarding.connections.contacts": "Vesk mendapat salinan kenalan anda dan tahu siapa yang anda maksudkan",
  "onboarding.connections.description":
    "Semakin banyak yang dapat dilihat oleh Vesk, semakin banyak yang dapat dilakukannya. Anda boleh mengubahnya pada bila-bila masa.",
  "onboarding.connections.files": "Mencari dan membaca dokumen anda",
  "onboarding.connections.messages":
    "Melihat kepada siapa anda menghantar mesej, mencari apa yang pernah dikatakan dan menghantar mesej untuk anda",
  "onboarding.connections.more": { zero: "Lagi", other: "{count} lagi" },
  "onboarding.connections.notes": "Mencari dan menambah nota",
  "onboarding.connections.reminders": "Membaca senarai anda dan memastikannya sentiasa terkini",
  "onboarding.connections.screen": "Melihat apa yang sedang anda lihat dan membantu anda",
  "onboarding.connections.skip": "Langkau",
  "onboarding.connections.title": "Apakah yang boleh Vesk gunakan?",
  "onboarding.error.complete": "Tidak berjaya. Sila cuba lagi.",
  "onboarding.error.load": "Tidak dapat membuka akaun anda. Sila semak sambungan anda, kemudian cuba lagi.",
  "onboarding.name.error.save":
    "Tidak dapat menyimpan nama anda. Sila semak sambungan anda, kemudian cuba lagi.",
  "onboarding.name.placeholder": "Nama anda",
  "onboarding.name.title": "Apakah nama panggilan anda?",
  "onboarding.next": "Seterusnya",
  "onboarding.notifications.description":
    "Vesk memberitahu anda apabila ada orang menulis dan apabila ia telah menyelesaikan sesuatu untuk anda.",
  "onboarding.notifications.title": "Jangan terlepas apa-apa",
  "onboarding.notifications.turn_on": "Hidupkan pemberitahuan",
  "onboarding.passkey.add_failed": "Tidak dapat menyediakan {sheet}. Sila cuba lagi.",
  "onboarding.passkey.added": "{sheet} telah disediakan",
  "onboarding.passkey.enable": "Sediakan {sheet}",
  "onboarding.passkey.title": "Log masuk tanpa kod",
  "onboarding.passkey.use_sheet": "Dengan {sheet}, hanya anda dapat masuk ke akaun anda.",
  "onboarding.passwords.failed": "Tidak dapat menyimpan kata laluan anda. Sila cuba lagi.",
  "onboarding.passwords.from_chrome":
    "Menyimpan maklumat log masuk anda daripada Chrome dalam peti simpanan anda",
  "onboarding.passwords.from_export":
    "Menyimpan maklumat log masuk daripada fail eksport pelayar dalam peti simpanan anda",
  "onboarding.passwords.imported": "Diimport",
  "onboarding.passwords.invalid":
    "Itu bukan fail kata laluan. Sila pilih fail eksport CSV yang tidak melebihi 10 MB.",
  "onboarding.passwords.partly_saved": {
    zero: "{count} maklumat log masuk disimpan. Sila cuba lagi untuk yang selebihnya.",
    other: "{count} maklumat log masuk disimpan. Sila cuba lagi untuk yang selebihnya.",
  },
  "onboarding.passwords.saved": {
    zero: "Sudah ada dalam peti simpanan anda",
    other: "{count} maklumat log masuk disimpan dalam peti simpanan anda",
  },
  "onboarding.progress": "Kemajuan",
};
