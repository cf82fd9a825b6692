/*
 * Holds the Malay text for linking coding agents to the assistant. The strings follow the path a
 * person takes: copy a command or an address, sign in through the browser, approve or deny the
 * request, then see the agent in a list and perhaps revoke its access later. Nothing runs here,
 * and several strings carry slots such as {name} or {host} that need a value before display. The
 * English import is a type, so this module adds no runtime dependency on the English text.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

/**
 * Consent texts state how far access reaches, so their scopes must not blur: consent.every_chat
 * means reading and writing in all chats, consent.write means the agent's own chats, and read_only
 * means no writing. The list lines are built to wrap other text: every_chat and read_only put a
 * prefix before {detail}, so a detail of "Terakhir digunakan semalam" gives "Baca sahaja ·
 * Terakhir digunakan semalam". In setup.sign_in.claude, /mcp is typed exactly as written and must
 * not be translated. preset.failed points to doing the step by hand, while revoke.failed asks for
 * another try.
 */
export const agents: TranslationOf<typeof english, "ms"> = {
  "settings.agents.connect.sign_in":
    "Tambah alamat ini pada ejen anda sebagai pelayan MCP. Ejen itu kemudian meminta anda log masuk.",
  "settings.agents.connect.title": "Sambungkan ejen",
  "settings.agents.consent.answered": "Permintaan ini sudah dijawab",
  "settings.agents.consent.approve": "Sambungkan",
  "settings.agents.consent.approved": "{name} telah disambungkan",
  "settings.agents.consent.denied": "{name} tidak disambungkan",
  "settings.agents.consent.deny": "Jangan sambungkan",
  "settings.agents.consent.every_chat": "Baca dan tulis dalam semua sembang",
  "settings.agents.consent.expired.description": "Mulakan semula dari ejen.",
  "settings.agents.consent.expired.title": "Permintaan ini telah tamat tempoh",
  "settings.agents.consent.failed": "Tidak dapat menjawab permintaan ejen itu. Sila cuba lagi.",
  "settings.agents.consent.returns": "Pelayar anda kemudian kembali ke {host}.",
  "settings.agents.consent.title": "{name} mahu bersambung",
  "settings.agents.consent.write": "Baca dan tulis dalam sembangnya sendiri",
  "settings.agents.intro":
    "Ejen pengekodan yang anda sambungkan boleh bertanya kepada Vesk semasa bekerja, dan menulis kepada anda di sini.",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "Semua sembang · {detail}",
  "settings.agents.list.read_only": "Baca sahaja · {detail}",
  "settings.agents.list.unavailable": "Tidak dapat memuatkan ejen anda.",
  "settings.agents.list.unused": "Disambungkan {connected}, belum digunakan",
  "settings.agents.list.used": "Terakhir digunakan {used}",
  "settings.agents.other": "Sambungkan ejen lain",
  "settings.agents.preset.added.claude":
    "Vesk telah ditambah pada Claude Code. Teruskan dalam pelayar anda untuk log masuk.",
  "settings.agents.preset.added.codex":
    "Vesk telah ditambah pada Codex, yang akan meminta anda log masuk apabila anda menggunakannya nanti.",
  "settings.agents.preset.failed": "Tidak dapat menambah Vesk pada {name}. Anda boleh melakukannya sendiri.",
  "settings.agents.preset.missing": "{name} tidak ditemukan pada komputer ini.",
  "settings.agents.preset.tagline": "Bersambung dalam satu langkah",
  "settings.agents.privacy":
    "Ia melihat sembang yang anda benarkan di sini. Anda boleh membatalkan akses ini dalam tetapan.",
  "settings.agents.read_only": "Baca sahaja",
  "settings.agents.revoke.action": "Batalkan akses",
  "settings.agents.revoke.failed": "Tidak dapat membatalkan akses ejen itu. Sila cuba lagi.",
  "settings.agents.revoke.message":
    "Ia tidak boleh mencapai sembang anda sehingga anda menyambungkannya semula.",
  "settings.agents.revoke.named": "Batalkan akses {name}",
  "settings.agents.revoke.title": "Batalkan akses {name}?",
  "settings.agents.setup.claude_code": "Perintah untuk Claude Code",
  "settings.agents.setup.codex": "Perintah untuk Codex",
  "settings.agents.setup.copy_claude_code": "Salin perintah untuk Claude Code",
  "settings.agents.setup.copy_codex": "Salin perintah untuk Codex",
  "settings.agents.setup.copy_url": "Salin alamat",
  "settings.agents.setup.sign_in.claude":
    "Jalankan perintah ini dalam terminal. Kemudian masukkan /mcp dalam Claude Code dan log masuk ke Vesk.",
  "settings.agents.setup.sign_in.codex":
    "Jalankan perintah ini dalam terminal. Codex kemudian membuka pelayar anda untuk log masuk.",
  "settings.agents.setup.title": "Sediakan {name}",
  "settings.agents.setup.url": "Alamat",
  "settings.agents.title": "Ejen pengekodan",
};
