/*
 * Supplies the Turkish wording for choosing Google Drive files or Notion pages and for reading a
 * document in the viewer, with separate texts for missing accounts, empty results and errors.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

/**
 * Three Drive texts explain a short list differently: empty means nothing matched, incomplete
 * means the search didn't reach everywhere, and limited means the account shares just some files
 * with Vesk. Product names are spelled out, so their endings can be fixed, as in "Notion’ı",
 * whereas {provider} is followed by "içinde".
 */
export const resources: TranslationOf<typeof english, "tr"> = {
  "connectors.picker.account": "Hesap",
  "drive.files.connect_first": "Dosya seçmek için ayarlarda Google Drive’ı bağla.",
  "drive.files.empty": "Dosya bulunamadı.",
  "drive.files.error": "Dosyaların yüklenemedi.",
  "drive.files.find": "Ara",
  "drive.files.incomplete": "Google her yerde arayamadı, bu yüzden bazı dosyalar eksik olabilir.",
  "drive.files.limited": "Yalnızca bu hesabın Vesk ile paylaştığı dosyalar listeleniyor.",
  "drive.files.more": "Daha fazla göster",
  "drive.files.search": "Dosyalarında ara",
  "drive.files.type": "Tür",
  "notion.pages.connect_first": "Sayfa bulmak için ayarlarda Notion’ı bağla.",
  "notion.pages.empty": "Sayfa bulunamadı.",
  "notion.pages.error": "Sayfaların yüklenemedi.",
  "notion.pages.find": "Ara",
  "notion.pages.search": "Ara veya bir bağlantı yapıştır",
  "resources.viewer.connect_first": "Bunu burada okumak için ayarlarda belgenin bulunduğu hesabı bağla.",
  "resources.viewer.error": "Bu belge açılamadı.",
  "resources.viewer.no_text": "Bu belgede metin yok.",
  "resources.viewer.open": "{provider} içinde aç",
  "resources.viewer.partial": "Bu, belgenin yalnızca başı.",
};
