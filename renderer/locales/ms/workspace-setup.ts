/*
 * Carries the Malay text for creating a workspace, connecting tools to it, choosing its defaults
 * and reviewing the result. The entries form one flat map whose type is built from the English
 * group and the "ms" locale tag. Both imports are type-only, so they vanish at build time and this
 * module does not load the English text when it runs. Other keys starting with "workspace.setup."
 * live in the neighbouring workspaces group, so a prefix alone does not tell which group owns a
 * key.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaceSetup as english } from "@/renderer/locales/en/workspace-setup";

/**
 * In the stop dialog the key names describe the buttons, not the setup: "stop.cancel" reads as
 * continuing the setup, while "stop.confirm" reads as cancelling it, so swapping them would
 * reverse the choice. The email detail sends people to "Penyambung", the same word as
 * "workspace.setup.connectors"; rename both together. The chosen-tools count gives zero and other
 * the same text, since Malay nouns do not change with number: 0 reads "0 dipilih" and 3 reads "3
 * dipilih".
 */
export const workspaceSetup: TranslationOf<typeof english, "ms"> = {
  "workspace.invitation.joined": "Anda telah menyertai",
  "workspace.invitation.open_failed": "Tidak dapat membuka ruang kerja. Sila cuba lagi.",
  "workspace.new.create_failed":
    "Tidak dapat membuat ruang kerja anda. Sila semak namanya, e-mel anda dan sambungan anda, kemudian cuba lagi.",
  "workspace.new.email_detail":
    "Vesk menghantar dari alamat ini melainkan anda memilih yang lain. Anda boleh menggunakan peti mel yang telah anda sambungkan, dan menambah lagi di bawah Penyambung.",
  "workspace.new.email_title": "E-mel manakah yang anda gunakan untuk kerja?",
  "workspace.new.name_placeholder": "Syarikat atau pasukan anda",
  "workspace.new.name_title": "Namakan ruang kerja anda",
  "workspace.new.picture_save_failed": "Tidak dapat menyimpan gambar. Sila cuba lagi.",
  "workspace.new.picture_unusable": "Gambar ini tidak boleh digunakan. Sila pilih yang lain.",
  "workspace.new.sender_unavailable":
    "Ruang kerja anda sudah sedia, tetapi belum boleh mempunyai pengirim lalai.",
  "workspace.onboarding.tools.done": "Buka ruang kerja",
  "workspace.onboarding.tools.stay": "Apa yang anda sambungkan di sini kekal dalam {name}.",
  "workspace.onboarding.tools.title": "Sambungkan alat kerja anda",
  "workspace.setup.cancel": "Batalkan penyediaan",
  "workspace.setup.catalog.failed": "Tidak dapat memuatkan lebih banyak penyambung.",
  "workspace.setup.code.title": "Vesk Code",
  "workspace.setup.connectors": "Penyambung",
  "workspace.setup.defaults_step.detail":
    "Sembang baharu dalam {name} bermula dengan tetapan ini. Semua orang boleh mengubahnya dalam setiap sembang.",
  "workspace.setup.defaults_step.save_failed": "Tidak dapat menyimpan tetapan. Sila cuba lagi.",
  "workspace.setup.defaults_step.title": "Apakah yang boleh Vesk gunakan dalam sembang?",
  "workspace.setup.memory": "Ingatan Vesk",
  "workspace.setup.memory.description":
    "Apa yang diingat oleh Vesk tentang ruang kerja, untuk semua ahlinya. Ingatan peribadi anda kekal milik anda.",
  "workspace.setup.models.coding": "Model pengekodan",
  "workspace.setup.models.coding_detail": "Untuk semakan kod dan pull request",
  "workspace.setup.people.detail": "Jemput orang dengan nama pengguna, atau kongsi pautan anda.",
  "workspace.setup.resume.failed": "Tidak dapat memuatkan ruang kerja anda. Sila cuba lagi.",
  "workspace.setup.review.connect": "Selesaikan dan sambungkan akaun",
  "workspace.setup.review.minimal": "Tiada apa-apa dikongsi secara lalai",
  "workspace.setup.review.nobody": "Belum ada sesiapa",
  "workspace.setup.review.none": "Belum ada",
  "workspace.setup.review.open": "Buka ruang kerja",
  "workspace.setup.review.people": "Orang yang dijemput",
  "workspace.setup.review.personalized": "Sebahagian dikongsi secara lalai",
  "workspace.setup.review.preview": "Alat yang dipilih",
  "workspace.setup.review.sharing": "Data peribadi",
  "workspace.setup.review.title": "Semak {name}",
  "workspace.setup.review.tools": "Alat",
  "workspace.setup.review.tools_chosen": { zero: "{count} dipilih", other: "{count} dipilih" },
  "workspace.setup.stop.cancel": "Teruskan penyediaan",
  "workspace.setup.stop.confirm": "Batalkan penyediaan",
  "workspace.setup.stop.description":
    "{name} sudah dibuat. Anda boleh menyelesaikan penyediaannya dalam tetapannya.",
  "workspace.setup.stop.title": "Batalkan penyediaan {name}?",
  "workspace.setup.tools.enabled": "Dipilih: {names}",
  "workspace.setup.vesk.title": "Apakah yang boleh Vesk lakukan di sini?",
};
