/*
 * Supplies the Indonesian wording for creating a workspace and setting it up. The texts cover the
 * name, picture and work email, then connectors, chat defaults, memory, models and invited people,
 * and end in a review with a way to stop early. Several failure texts say what was not saved or
 * loaded and invite another try, so they should stay specific to their step.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaceSetup as english } from "@/renderer/locales/en/workspace-setup";

/**
 * In the stop dialog the button keys refer to the dialog, not to the setup: stop.cancel reads
 * "Lanjutkan penyiapan" and keeps going, while stop.confirm reads "Batalkan penyiapan" and ends
 * it. Swapping them would reverse the user's choice. The description says the workspace already
 * exists, so stopping must not sound like deleting it. For tools_chosen, Indonesian has one plural
 * category, other, and the zero form repeats its text: 0 gives "0 dipilih" and 3 gives "3
 * dipilih". The review keys nobody and none share a text here but stay separate keys.
 */
export const workspaceSetup: TranslationOf<typeof english, "id"> = {
  "workspace.invitation.joined": "Kamu sudah bergabung",
  "workspace.invitation.open_failed": "Tidak bisa membuka ruang kerja. Coba lagi.",
  "workspace.new.create_failed":
    "Tidak bisa membuat ruang kerjamu. Periksa namanya, emailmu, dan koneksimu, lalu coba lagi.",
  "workspace.new.email_detail":
    "Vesk mengirim dari alamat ini kecuali kamu memilih yang lain. Ini bisa berupa kotak surat yang sudah kamu hubungkan, dan kamu bisa menambahkan lagi di Konektor.",
  "workspace.new.email_title": "Email mana yang kamu pakai untuk bekerja?",
  "workspace.new.name_placeholder": "Perusahaan atau timmu",
  "workspace.new.name_title": "Beri nama ruang kerjamu",
  "workspace.new.picture_save_failed": "Gambar tidak tersimpan. Coba lagi.",
  "workspace.new.picture_unusable": "Gambar ini tidak bisa digunakan. Pilih yang lain.",
  "workspace.new.sender_unavailable": "Ruang kerjamu sudah siap, tetapi belum bisa punya pengirim bawaan.",
  "workspace.onboarding.tools.done": "Buka ruang kerja",
  "workspace.onboarding.tools.stay": "Yang kamu hubungkan di sini tetap di {name}.",
  "workspace.onboarding.tools.title": "Hubungkan alat kerjamu",
  "workspace.setup.cancel": "Batalkan penyiapan",
  "workspace.setup.catalog.failed": "Tidak bisa memuat konektor lainnya.",
  "workspace.setup.code.title": "Vesk Code",
  "workspace.setup.connectors": "Konektor",
  "workspace.setup.defaults_step.detail":
    "Obrolan baru di {name} dimulai dengan pengaturan ini. Semua orang bisa mengubahnya di setiap obrolan.",
  "workspace.setup.defaults_step.save_failed": "Pengaturan tidak tersimpan. Coba lagi.",
  "workspace.setup.defaults_step.title": "Apa saja yang bisa digunakan Vesk di obrolan?",
  "workspace.setup.memory": "Memori Vesk",
  "workspace.setup.memory.description":
    "Yang diingat Vesk tentang ruang kerja, untuk semua anggotanya. Memori pribadimu tetap milikmu.",
  "workspace.setup.models.coding": "Model pemrograman",
  "workspace.setup.models.coding_detail": "Untuk peninjauan kode dan pull request",
  "workspace.setup.people.detail": "Undang orang dengan nama pengguna, atau bagikan tautanmu.",
  "workspace.setup.resume.failed": "Tidak bisa memuat ruang kerjamu. Coba lagi.",
  "workspace.setup.review.connect": "Selesaikan dan hubungkan akun",
  "workspace.setup.review.minimal": "Secara bawaan tidak ada yang dibagikan",
  "workspace.setup.review.nobody": "Belum ada",
  "workspace.setup.review.none": "Belum ada",
  "workspace.setup.review.open": "Buka ruang kerja",
  "workspace.setup.review.people": "Orang yang diundang",
  "workspace.setup.review.personalized": "Secara bawaan sebagian dibagikan",
  "workspace.setup.review.preview": "Alat yang dipilih",
  "workspace.setup.review.sharing": "Data pribadi",
  "workspace.setup.review.title": "Tinjau {name}",
  "workspace.setup.review.tools": "Alat",
  "workspace.setup.review.tools_chosen": { zero: "{count} dipilih", other: "{count} dipilih" },
  "workspace.setup.stop.cancel": "Lanjutkan penyiapan",
  "workspace.setup.stop.confirm": "Batalkan penyiapan",
  "workspace.setup.stop.description":
    "{name} sudah dibuat. Kamu bisa menyelesaikan penyiapannya di pengaturan ruang kerja itu.",
  "workspace.setup.stop.title": "Batalkan penyiapan {name}?",
  "workspace.setup.tools.enabled": "Dipilih: {names}",
  "workspace.setup.vesk.title": "Apa yang bisa dilakukan Vesk di sini?",
};
