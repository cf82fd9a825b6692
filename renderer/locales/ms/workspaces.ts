/*
 * Provides the Malay text for living with a workspace once it exists: its members and roles,
 * invitations, shared accounts, settings, leaving and deletion, along with descriptions of
 * abilities and connectors that can be set up. Everything is a constant map from a dotted key to
 * either a string or a set of plural forms. The type ties the map to the English group for the
 * "ms" locale, and the type-only imports leave nothing to load at run time. Several sentences
 * quote labels defined elsewhere in the map, so wording has to be changed with those references in
 * mind.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaces as english } from "@/renderer/locales/en/workspaces";

/**
 * The meaning of {name} depends on the entry: a workspace in the delete title, a person in the
 * removal title, a connector in "connector.use". {app} marks the account's app, so
 * "stop_all_description" needs both. The transfer texts point to "Keahlian" and "Orang", which are
 * the titles under "membership.title" and "people.title"; renaming a title means editing those
 * sentences too. "invited" and "pending" share one word but remain separate keys, so changing one
 * leaves the other as it is. Person counts use the same text for zero and other: 0 gives "0
 * orang", 5 gives "5 orang".
 */
export const workspaces: TranslationOf<typeof english, "ms"> = {
  "user.name_list.person_count": { zero: "{count} orang", other: "{count} orang" },
  "workspace.color.detail": "Sembang baharu dalam {name} bermula dengannya.",
  "workspace.color.save_failed": "Tidak dapat menyimpan warna. Sila cuba lagi.",
  "workspace.color.title": "Pilih warna",
  "workspace.connections.choose": "Pilih akaun untuk dikongsi",
  "workspace.connections.load_failed":
    "Tidak dapat memuatkan akaun {app} anda. Hidupkannya untuk mencuba lagi.",
  "workspace.connections.own_account": "Akaun {app} anda",
  "workspace.connections.share_failed": "Tidak dapat berkongsi {app}. Sila cuba lagi.",
  "workspace.connections.shared_by_member": "Berkongsi akaun {app}",
  "workspace.connections.shared_by_you": "Dikongsi oleh anda",
  "workspace.connections.stop_all": "Berhenti berkongsi",
  "workspace.connections.stop_all_description":
    "Dalam {name}, Vesk tidak akan membaca akaun {app} mana-mana ahli lagi. Akaun itu kekal disambungkan.",
  "workspace.connections.stop_all_title": "Berhenti berkongsi akaun {app} semua orang?",
  "workspace.connections.stop_failed": "{app} masih dikongsi. Sila cuba lagi.",
  "workspace.connections.stop_sharing": "Berhenti berkongsi",
  "workspace.defaults.calendar_detail": "Melihat masa lapang anda",
  "workspace.defaults.email_detail": "Mencari apa yang ada dalam e-mel anda",
  "workspace.defaults.location_detail": "Mengetahui lokasi anda apabila berguna",
  "workspace.delete.confirm_title": "Padam {name}?",
  "workspace.delete.description":
    "Semua orang akan kehilangan ruang kerja ini dan semua sembangnya. Tindakan ini tidak boleh dibatalkan.",
  "workspace.delete.detail": "Untuk semua orang, bersama semua sembangnya",
  "workspace.delete.title": "Padam ruang kerja",
  "workspace.event.approve": "Luluskan",
  "workspace.former_member": "Bekas ahli",
  "workspace.invite.title": "Jemput orang ke {name}",
  "workspace.leave.confirm_title": "Keluar daripada {name}?",
  "workspace.leave.description":
    "Anda akan kehilangan ruang kerja ini dan semua sembangnya, sehingga seseorang menjemput anda semula.",
  "workspace.leave.detail": "Anda turut kehilangan sembangnya",
  "workspace.leave.title": "Keluar daripada ruang kerja",
  "workspace.link.answer_failed": "Jawapan anda tidak dihantar. Sila cuba lagi.",
  "workspace.link.links_unavailable":
    "Pautan tidak tersedia sekarang. Sila jemput orang dengan nama pengguna.",
  "workspace.link.make_failed": "Tidak dapat membuat pautan. Sila cuba lagi.",
  "workspace.link.requests_title": "Meminta untuk menyertai",
  "workspace.link.title": "Pautan jemputan",
  "workspace.membership.failed":
    "Anda masih dalam ruang kerja ini. Sila semak sambungan anda, kemudian cuba lagi.",
  "workspace.membership.title": "Keahlian",
  "workspace.membership.unavailable": "Anda tidak lagi berada dalam ruang kerja ini",
  "workspace.membership.unavailable_detail":
    "Seseorang telah mengalih keluar anda, atau ruang kerja itu telah dipadamkan. Ruang peribadi anda masih di sini.",
  "workspace.new.title": "Ruang kerja baharu",
  "workspace.people.admin_detail":
    "Pentadbir menjemput dan mengalih keluar orang, serta mengubah tetapan dan sambungan ruang kerja.",
  "workspace.people.admin_link":
    "Sesiapa yang mempunyai pautan ini boleh menyertai, setelah mengesahkan e-mel dan melihat apa yang dikongsi.",
  "workspace.people.cancel_detail":
    "Orang ini tidak boleh menerimanya lagi. Anda boleh menjemputnya semula kemudian.",
  "workspace.people.cancel_invitation": "Tarik balik jemputan",
  "workspace.people.cancel_title": "Tarik balik jemputan untuk {name}?",
  "workspace.people.change_failed": "Keahlian itu tidak diubah. Sila cuba lagi.",
  "workspace.people.confirm": "Sahkan",
  "workspace.people.domain_join": "Sertai dengan e-mel syarikat",
  "workspace.people.domain_join_detail":
    "Orang yang mempunyai alamat di syarikat anda boleh menyertai sendiri",
  "workspace.people.email_invites": "Jemput melalui e-mel",
  "workspace.people.email_invites_detail": "Hantar jemputan ke alamat syarikat",
  "workspace.people.existing": "Orang ini sudah menjadi ahli, atau sudah mempunyai jemputan.",
  "workspace.people.invited": "Dijemput",
  "workspace.people.make_admin": "Jadikan pentadbir",
  "workspace.people.make_member": "Jadikan ahli",
  "workspace.people.manage": "Urus {name}",
  "workspace.people.member_detail":
    "Orang ini kekal dalam ruang kerja, tetapi tidak boleh mengurus orang atau tetapannya lagi.",
  "workspace.people.member_link":
    "Sesiapa yang mempunyai pautan ini boleh meminta untuk menyertai. Pentadbir kemudian membuat keputusan.",
  "workspace.people.members": "Ahli",
  "workspace.people.more_ways": "Cara lain untuk menjemput",
  "workspace.people.owner_help":
    "Untuk keluar, serahkan ruang kerja kepada ahli lain dahulu, melalui menu ahli itu. Orang yang belum menerima jemputan tidak boleh mengambil alihnya.",
  "workspace.people.pending": "Dijemput",
  "workspace.people.remove_detail":
    "Orang ini akan kehilangan ruang kerja dan semua sembangnya. Apa yang ditulisnya kekal, dan anda boleh menjemputnya semula kemudian.",
  "workspace.people.remove_title": "Alih keluar {name} daripada ruang kerja ini?",
  "workspace.people.role_title": "Tukar peranan {name} kepada {role}?",
  "workspace.people.shares_end": "Akaun yang tidak lagi dikongsi: {apps}.",
  "workspace.people.title": "Orang",
  "workspace.people.transfer": "Pindahkan pemilikan",
  "workspace.people.transfer_detail":
    "Orang ini menjadi pemilik, dan anda kekal sebagai pentadbir. Anda kemudian boleh keluar di bawah Keahlian.",
  "workspace.people.transfer_leave": "Pindahkan pemilikan untuk keluar",
  "workspace.people.transfer_leave_detail":
    "Pilih pemilik baharu di bawah Orang. Selepas itu anda boleh keluar. Atau padam ruang kerja di bawah.",
  "workspace.people.transfer_title": "Pindahkan pemilikan kepada {name}?",
  "workspace.people.username": "Jemput dengan nama pengguna",
  "workspace.people.username_not_found": "Tiada sesiapa di Vesk mempunyai nama pengguna itu.",
  "workspace.people.username_placeholder": "@namapengguna",
  "workspace.role.admin": "Pentadbir",
  "workspace.role.member": "Ahli",
  "workspace.role.owner": "Pemilik",
  "workspace.settings.capabilities": "Keupayaan",
  "workspace.settings.color": "Warna sembang baharu",
  "workspace.settings.default_permissions": "Kebenaran lalai",
  "workspace.settings.default_sender": "Hantar e-mel dari",
  "workspace.settings.default_sender_hint": "Vesk menulis dari alamat ini dalam sembang ruang kerja.",
  "workspace.settings.default_sender_save_failed": "Tidak dapat menukar alamat. Sila cuba lagi.",
  "workspace.settings.defaults_admin":
    "Apa yang dikongsi oleh ahli dengan Vesk melainkan mereka memilih sebaliknya. Semua orang boleh mengubahnya untuk diri sendiri dalam mana-mana sembang.",
  "workspace.settings.defaults_failed": "Tidak dapat menyimpan kebenaran lalai. Sila cuba lagi.",
  "workspace.settings.defaults_intro":
    "Ini terpakai apabila seseorang memulakan atau menyertai sembang dengan ahli lain {name}. Apa yang sudah dikongsi kekal seperti sedia ada.",
  "workspace.settings.defaults_member":
    "Pentadbir memilih kebenaran ini. Anda boleh mengubah apa yang anda kongsi dalam mana-mana sembang.",
  "workspace.settings.name_save_failed": "Tidak dapat menyimpan nama. Sila cuba lagi.",
  "workspace.settings.personal_data": "Data peribadi",
  "workspace.settings.picture_change": "Tukar gambar",
  "workspace.settings.picture_load_failed": "Tidak dapat membuka gambar ini",
  "workspace.settings.picture_save_failed": "Tidak dapat menyimpan gambar. Sila cuba lagi.",
  "workspace.settings.picture_upload": "Tambah gambar",
  "workspace.settings.share_admin":
    "Pilih akaun {app} yang hendak dikongsi. Dalam {name}, Vesk membacanya dalam sembang yang disertai oleh ahli sahaja.",
  "workspace.settings.share_member":
    "Pentadbir memilih akaun {app} yang dikongsi. Dalam {name}, Vesk membacanya dalam sembang yang disertai oleh ahli sahaja.",
  "workspace.settings.shared_accounts_admin":
    "Vesk membaca akaun ini dalam sembang {name} yang disertai oleh ahli sahaja. Vesk belum boleh bertindak melaluinya.",
  "workspace.settings.shared_accounts_failed": "Akaun itu masih dikongsi. Sila cuba lagi.",
  "workspace.settings.workspace_name": "Nama ruang kerja",
  "workspace.setup.abilities.decisions": "Simpan keputusan",
  "workspace.setup.abilities.decisions_detail": "Ingat apa yang anda putuskan, dan sebabnya",
  "workspace.setup.abilities.documents": "Jawab berdasarkan dokumen anda",
  "workspace.setup.abilities.documents_detail": "Jawab soalan berdasarkan fail kongsi yang anda pilih",
  "workspace.setup.abilities.follow_up": "Susuli mesyuarat",
  "workspace.setup.abilities.follow_up_detail": "Pantau tugasan yang anda persetujui dalam setiap mesyuarat",
  "workspace.setup.abilities.notion_save": "Simpan ke Notion",
  "workspace.setup.abilities.notion_save_detail": "Tulis pengetahuan pasukan ke halaman yang anda pilih",
  "workspace.setup.abilities.prs": "Buka pull request",
  "workspace.setup.abilities.reviews": "Semak kod",
  "workspace.setup.abilities.reviews_detail":
    "Baca repositori yang anda pilih, dan semak pull request di dalamnya",
  "workspace.setup.abilities.spend": "Fahami perbelanjaan",
  "workspace.setup.abilities.spend_detail":
    "Baca perbelanjaan dan transaksi, tanpa membayar atau meluluskan apa-apa",
  "workspace.setup.abilities.tasks": "Uruskan isu",
  "workspace.setup.abilities.tasks_detail": "Buat dan kemas kini isu setelah seseorang mengesahkannya",
  "workspace.setup.abilities.transcripts": "Simpan transkrip",
  "workspace.setup.abilities.transcripts_detail":
    "Simpan transkrip mesyuarat yang anda kongsi dalam ruang kerja",
  "workspace.setup.category.coding": "Pengekodan",
  "workspace.setup.category.coding_detail":
    "Alat dan model yang digunakan oleh ruang kerja anda untuk semakan kod, pull request dan kerja projek.",
  "workspace.setup.category.communication": "Komunikasi",
  "workspace.setup.category.communication_detail": "Alat untuk perbualan, penjadualan dan kenalan.",
  "workspace.setup.category.data": "Data",
  "workspace.setup.category.data_detail": "Fail, dokumen dan sumber data ruang kerja anda.",
  "workspace.setup.category.finance": "Kewangan",
  "workspace.setup.category.finance_detail": "Alat untuk perbelanjaan dan pendapatan syarikat anda.",
  "workspace.setup.category.knowledge": "Pengetahuan",
  "workspace.setup.code.pr_permissions": "Ahli boleh meminta Vesk membuka pull request",
  "workspace.setup.connector.coming_soon": "Akan datang",
  "workspace.setup.connector.detail":
    "Vesk menggunakannya apabila seseorang memintanya dalam sembang ruang kerja",
  "workspace.setup.connector.use": "Gunakan {name} dalam sembang ruang kerja",
  "workspace.setup.connector.via": "Melalui akaun {name} anda",
  "workspace.setup.knowledge_detail":
    "Alat untuk pengetahuan pasukan: nota, mesyuarat, tugasan dan keputusan.",
  "workspace.setup.memory.learn": "Pelajari cara anda bekerja",
  "workspace.setup.memory.learn_detail":
    "Kenali projek, orang dan tabiat daripada sembang yang disertai oleh ahli sahaja",
  "workspace.setup.memory.retention": "Pilih tempoh ingatan",
  "workspace.setup.memory.retention_detail": "Tentukan berapa lama Vesk menyimpan apa yang dipelajarinya",
  "workspace.setup.memory.review": "Semak apa yang diingat oleh Vesk",
  "workspace.setup.memory.review_detail": "Lihat, betulkan atau alih keluarnya",
  "workspace.setup.models.automatic": "Vesk memilih",
  "workspace.setup.shareable.drive": "Vesk membaca fail yang dikongsi dalam sembang ruang kerja",
  "workspace.setup.shareable.granola": "Vesk membaca nota mesyuarat dalam sembang ruang kerja",
  "workspace.setup.shareable.notion": "Vesk membaca halaman Notion dalam sembang ruang kerja",
  "workspace.setup.shareable.slack": "Vesk membaca perbualan Slack dalam sembang ruang kerja",
  "workspace.shared.title": "Dikongsi dengan ruang kerja",
  "workspace.title": "Ruang kerja",
};
