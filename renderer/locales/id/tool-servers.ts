/*
 * Supplies the Indonesian wording for adding MCP tool servers, showing their connection state, and
 * disconnecting or removing them. The texts follow a server from the form for its address and key,
 * through refusals and sign-in, to its running state. One coding app has its own description,
 * tagline and access hint under the t3 keys.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { toolServers as english } from "@/renderer/locales/en/tool-servers";

/**
 * Each add error points to a different remedy, so do not merge them: invalid_url asks for a full
 * address with its scheme, needs_key for a missing key, key_refused reports a rejected one, and
 * limit asks for a removal first. A limit of 10 reads "Hanya ada ruang untuk 10 server alat", and
 * needs no plural forms because the Indonesian noun stays the same after a number. Disconnecting
 * lasts until the app is connected again, removal until it is added again, and the two dialog
 * messages differ in just that verb.
 */
export const toolServers: TranslationOf<typeof english, "id"> = {
  "connectors.mcp.action.remove": "Hapus",
  "connectors.mcp.add.action": "Tambahkan server alat",
  "connectors.mcp.add.failed": "Tidak bisa menambahkan server. Coba lagi.",
  "connectors.mcp.add.hint": "Hanya jika server memintanya.",
  "connectors.mcp.add.invalid_url": "Masukkan alamat lengkap, yang diawali https:// atau http://.",
  "connectors.mcp.add.key": "Kunci akses",
  "connectors.mcp.add.key_refused": "Server tidak menerima kunci ini.",
  "connectors.mcp.add.limit":
    "Hanya ada ruang untuk {count} server alat. Hapus salah satu untuk menambahkan yang lain.",
  "connectors.mcp.add.needs_key": "Server ini memerlukan kunci.",
  "connectors.mcp.add.not_configured": "Server alat tidak bisa ditambahkan saat ini.",
  "connectors.mcp.add.on_this_mac":
    "Alamat ini ada di komputer kamu sendiri, yang tidak bisa dijangkau Vesk dari sini.",
  "connectors.mcp.add.sign_in": "{host} memintamu masuk.",
  "connectors.mcp.add.submit": "Tambah",
  "connectors.mcp.add.title": "Tambahkan server alat",
  "connectors.mcp.add.unreachable":
    "Tidak bisa menjangkau server. Periksa alamatnya, dan pastikan server sedang berjalan.",
  "connectors.mcp.add.url": "Alamat",
  "connectors.mcp.add.url_placeholder": "https://example.com/mcp",
  "connectors.mcp.add.use_connector": "Ada konektor untuk alamat ini. Gunakan konektor itu saja.",
  "connectors.mcp.added.description":
    "{app} berjalan di Mac ini, di {host}. Vesk menggunakan alatnya jika berguna.",
  "connectors.mcp.added.unreachable": "Tidak bisa menjangkau {app}. Pastikan aplikasinya sedang berjalan.",
  "connectors.mcp.connection.ready": "Siap digunakan",
  "connectors.mcp.description": "Vesk menggunakan alat dari aplikasi ini jika berguna.",
  "connectors.mcp.dialog.disconnect_message":
    "Vesk tidak bisa menggunakan {app} sampai kamu menghubungkannya lagi.",
  "connectors.mcp.dialog.disconnect_title": "Putuskan koneksi {app}?",
  "connectors.mcp.dialog.remove_message":
    "Vesk tidak bisa menggunakan {app} sampai kamu menambahkannya lagi.",
  "connectors.mcp.dialog.remove_title": "Hapus {app}?",
  "connectors.mcp.error.sign_in_unsupported":
    "Vesk tidak bisa masuk ke {app}. Jika aplikasi ini menerima kunci, tambahkan lagi dengan kuncinya.",
  "connectors.mcp.sign_in_code_hint": "{app} meminta kode ini di browser kamu.",
  "connectors.mcp.status.not_running": "{app} tidak sedang berjalan.",
  "connectors.mcp.status.open_to_connect": "Buka {app} untuk menghubungkannya.",
  "connectors.mcp.t3.access_hint": "Ini mengizinkan Vesk membaca, memulai, dan menjawab utasmu di T3 Code.",
  "connectors.mcp.t3.description":
    "Vesk mengikuti agen pemrogramanmu di T3 Code, dan memberi mereka pekerjaan.",
  "connectors.mcp.t3.tagline": "Agen pemrogramanmu",
};
