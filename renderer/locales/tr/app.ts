/*
 * Turkish wording for the application's own state: connection banners, start-up and session
 * failures, required updates, install notices and the developer server setting. Failures are split
 * by cause, so the reader learns whether to wait for the network, free up space or grant access to
 * secure storage.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * The version text puts its ending on "sürümüne", so any number fits: 2.1 gives "2.1 sürümüne
 * güncellendi". The sign-in and profile failures share their second sentence, and a change to one
 * leaves the other out of step. Banner and session restart labels are separate keys because the
 * session one also names the application.
 */
export const app: TranslationOf<typeof english, "tr"> = {
  "app.banner.offline": "Çevrimdışısın.",
  "app.banner.reload": "Yeniden yükle",
  "app.banner.restart": "Yeniden başlat",
  "app.banner.unreachable": "Vesk’e şu anda ulaşılamıyor. Tekrar deneniyor…",
  "app.banner.update": "Vesk’in yeni bir sürümü hazır.",
  "app.session.auth_failed":
    "Vesk, oturumunu kontrol edemedi. Çevrimdışıysan, bağlantın gelir gelmez devam eder.",
  "app.session.loading": "Vesk açılıyor",
  "app.session.outdated": "Bu aygıttaki verileri Vesk’in daha yeni bir sürümü kullandı.",
  "app.session.profile_failed":
    "Vesk, hesabını yükleyemedi. Çevrimdışıysan, bağlantın gelir gelmez devam eder.",
  "app.session.reload": "Yeniden yükle",
  "app.session.restart": "Vesk’i yeniden başlat",
  "app.session.secure_storage_failed":
    "Vesk, oturum bilgini saklayan güvenli depolama alanına ulaşamadı. Bilgisayarın sorarsa erişime izin ver.",
  "app.session.services_failed": "Vesk açılışı tamamlayamadı.",
  "app.session.sign_out_failed": "Vesk çıkış işlemini tamamlayamadı.",
  "app.session.storage_failed":
    "Vesk bu aygıttaki verilerini açamadı. Boş alan olduğundan emin olup tekrar dene.",
  "app.session.teardown_failed": "Vesk son oturumunu kapatamadı.",
  "app.session.unavailable": "Vesk’in bu sürümünde giriş yapılamıyor.",
  "app.update_required.action": "Şimdi güncelle",
  "app.update_required.desc":
    "Vesk’in bu sürümü artık desteklenmiyor. Kaldığın yerden devam etmek için güncelle.",
  "app.update_required.title": "Güncelleme zamanı",
  "install.done": "Vesk yüklendi",
  "install.updated": "Vesk {version} sürümüne güncellendi",
  "settings.developer.active": "Kullanılan: {url}",
  "settings.developer.reset": "Sıfırla",
  "settings.developer.reset_failed": "Sunucu sıfırlanamadı. Tekrar dene.",
  "settings.developer.restart": "Vesk’i yeniden başlat",
};
