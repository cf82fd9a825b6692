/*
 * Holds the Malay wording for adding, connecting and removing MCP tool servers, plus the text for
 * linking coding agents. Adding starts from an address and, where the server wants one, an access
 * key. The errors then tell apart a malformed address, a server that can't be reached, a missing
 * key, a refused key and a required sign-in, because the remedy differs for each.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { toolServers as english } from "@/renderer/locales/en/tool-servers";

/**
 * {host} is the server's address and {app} the name of the connected tool, and one sentence uses
 * both, so they aren't interchangeable. Disconnecting and removing warn of the same loss of use
 * but end differently: the first is undone by connecting again, the second by adding the server
 * again. The limit text is a plain string, not a pair of forms, which works because the Malay noun
 * stays the same: 10 gives "10 pelayan alat". The placeholder address is a sample to imitate, not
 * text to translate.
 */
export const toolServers: TranslationOf<typeof english, "ms"> = {
  "connectors.mcp.action.remove": "Alih keluar",
  "connectors.mcp.add.action": "Tambah pelayan alat",
  "connectors.mcp.add.failed": "Tidak dapat menambah pelayan. Sila cuba lagi.",
  "connectors.mcp.add.hint": "Hanya jika pelayan memintanya.",
  "connectors.mcp.add.invalid_url": "Sila masukkan alamat penuh, bermula dengan https:// atau http://.",
  "connectors.mcp.add.key": "Kunci akses",
  "connectors.mcp.add.key_refused": "Pelayan tidak menerima kunci ini.",
  "connectors.mcp.add.limit":
    "Ada ruang untuk {count} pelayan alat. Alih keluar satu untuk menambah yang lain.",
  "connectors.mcp.add.needs_key": "Pelayan ini memerlukan kunci.",
  "connectors.mcp.add.not_configured": "Pelayan alat tidak boleh ditambah buat masa ini.",
  "connectors.mcp.add.on_this_mac":
    "Alamat ini berada pada komputer anda sendiri, yang tidak dapat dicapai oleh Vesk dari sini.",
  "connectors.mcp.add.sign_in": "{host} mahu anda log masuk.",
  "connectors.mcp.add.submit": "Tambah",
  "connectors.mcp.add.title": "Tambah pelayan alat",
  "connectors.mcp.add.unreachable":
    "Tidak dapat mencapai pelayan. Sila semak alamatnya, dan pastikan ia sedang berjalan.",
  "connectors.mcp.add.url": "Alamat",
  "connectors.mcp.add.url_placeholder": "https://example.com/mcp",
  "connectors.mcp.add.use_connector": "Ada penyambung untuk alamat ini. Sila gunakan penyambung itu.",
  "connectors.mcp.added.description":
    "{app} berjalan pada Mac ini, di {host}. Vesk menggunakan alatnya apabila berguna.",
  "connectors.mcp.added.unreachable": "Tidak dapat mencapai {app}. Sila pastikan ia sedang berjalan.",
  "connectors.mcp.connection.ready": "Sedia untuk digunakan",
  "connectors.mcp.description": "Vesk menggunakan alat aplikasi ini apabila berguna.",
  "connectors.mcp.dialog.disconnect_message":
    "Vesk tidak boleh menggunakan {app} sehingga anda menyambungkannya semula.",
  "connectors.mcp.dialog.disconnect_title": "Putuskan sambungan {app}?",
  "connectors.mcp.dialog.remove_message":
    "Vesk tidak boleh menggunakan {app} sehingga anda menambahnya semula.",
  "connectors.mcp.dialog.remove_title": "Alih keluar {app}?",
  "connectors.mcp.error.sign_in_unsupported":
    "Vesk tidak dapat log masuk ke {app}. Jika ia menerima kunci, tambahkannya semula dengan kunci.",
  "connectors.mcp.sign_in_code_hint": "{app} meminta kod ini dalam pelayar anda.",
  "connectors.mcp.status.not_running": "{app} tidak berjalan.",
  "connectors.mcp.status.open_to_connect": "Buka {app} untuk menyambungkannya.",
  "connectors.mcp.t3.access_hint":
    "Ini membolehkan Vesk membaca, memulakan dan menjawab bebenang anda dalam T3 Code.",
  "connectors.mcp.t3.description": "Vesk mengikuti ejen pengekodan anda dalam T3 Code, dan memberinya kerja.",
  "connectors.mcp.t3.tagline": "Ejen pengekodan anda",
};
