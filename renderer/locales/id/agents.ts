/*
 * Carries the Indonesian text for connecting coding agents to Vesk, approving what they may
 * access, listing them and revoking them. Setup has two routes: a one-step preset, and commands or
 * an address the user copies by hand. The preset's failure message points to doing it manually, so
 * the two sets of texts work together. Consent then has its own outcomes for approved, denied,
 * already answered, expired and failed requests.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

/**
 * The list texts are fragments joined by a middle dot and can be nested: `unused` with "3 Mei"
 * gives "Terhubung 3 Mei, belum digunakan", which fits the `{dates}` slot of `list.client`. The
 * Claude and Codex instructions stay separate because sign-in differs: in the manual route, Claude
 * Code needs `/mcp` typed after the command, whereas Codex opens the browser itself. `/mcp` is
 * literal input and must not be translated. `consent.write` limits access to the agent's own
 * chats, while `consent.every_chat` covers all of them, so mixing them up would misstate what the
 * user approves.
 */
export const agents: TranslationOf<typeof english, "id"> = {
  "settings.agents.connect.sign_in":
    "Tambahkan alamat ini ke agenmu sebagai server MCP. Setelah itu agen akan memintamu masuk.",
  "settings.agents.connect.title": "Hubungkan agen",
  "settings.agents.consent.answered": "Permintaan ini sudah dijawab",
  "settings.agents.consent.approve": "Hubungkan",
  "settings.agents.consent.approved": "{name} terhubung",
  "settings.agents.consent.denied": "{name} tidak dihubungkan",
  "settings.agents.consent.deny": "Jangan hubungkan",
  "settings.agents.consent.every_chat": "Membaca dan menulis di semua obrolan",
  "settings.agents.consent.expired.description": "Mulai lagi dari agennya.",
  "settings.agents.consent.expired.title": "Permintaan ini sudah kedaluwarsa",
  "settings.agents.consent.failed": "Tidak bisa menjawab permintaan agen. Coba lagi.",
  "settings.agents.consent.returns": "Setelah itu browser kamu kembali ke {host}.",
  "settings.agents.consent.title": "{name} ingin terhubung",
  "settings.agents.consent.write": "Membaca dan menulis di obrolannya sendiri",
  "settings.agents.intro":
    "Agen pemrograman yang kamu hubungkan bisa bertanya kepada Vesk selagi bekerja, dan menulis kepadamu di sini.",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "Semua obrolan · {detail}",
  "settings.agents.list.read_only": "Hanya baca · {detail}",
  "settings.agents.list.unavailable": "Tidak bisa memuat agenmu.",
  "settings.agents.list.unused": "Terhubung {connected}, belum digunakan",
  "settings.agents.list.used": "Terakhir digunakan {used}",
  "settings.agents.other": "Hubungkan agen lain",
  "settings.agents.preset.added.claude":
    "Vesk sudah ditambahkan ke Claude Code. Lanjutkan di browser kamu untuk masuk.",
  "settings.agents.preset.added.codex":
    "Vesk sudah ditambahkan ke Codex, yang akan memintamu masuk saat kamu menggunakannya lagi.",
  "settings.agents.preset.failed": "Tidak bisa menambahkan Vesk ke {name}. Kamu bisa melakukannya sendiri.",
  "settings.agents.preset.missing": "{name} tidak ditemukan di komputer ini.",
  "settings.agents.preset.tagline": "Terhubung dalam satu langkah",
  "settings.agents.privacy":
    "Agen ini melihat obrolan yang kamu izinkan di sini. Kamu bisa mencabut izinnya di pengaturan.",
  "settings.agents.read_only": "Hanya baca",
  "settings.agents.revoke.action": "Cabut",
  "settings.agents.revoke.failed": "Tidak bisa mencabut akses agen. Coba lagi.",
  "settings.agents.revoke.message":
    "Agen ini tidak bisa membuka obrolanmu sampai kamu menghubungkannya lagi.",
  "settings.agents.revoke.named": "Cabut akses {name}",
  "settings.agents.revoke.title": "Cabut akses {name}?",
  "settings.agents.setup.claude_code": "Perintah untuk Claude Code",
  "settings.agents.setup.codex": "Perintah untuk Codex",
  "settings.agents.setup.copy_claude_code": "Salin perintah untuk Claude Code",
  "settings.agents.setup.copy_codex": "Salin perintah untuk Codex",
  "settings.agents.setup.copy_url": "Salin alamat",
  "settings.agents.setup.sign_in.claude":
    "Jalankan perintah ini di terminal. Lalu ketik /mcp di Claude Code dan masuk ke Vesk.",
  "settings.agents.setup.sign_in.codex":
    "Jalankan perintah ini di terminal. Codex lalu membuka browser kamu untuk masuk.",
  "settings.agents.setup.title": "Siapkan {name}",
  "settings.agents.setup.url": "Alamat",
  "settings.agents.title": "Agen pemrograman",
};
