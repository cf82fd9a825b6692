/*
 * Supplies the Turkish wording for creating a workspace and setting it up. The texts follow the
 * user from the name, picture and work email through connectors, chat defaults, memory, models and
 * people to a final summary. A further group covers cancelling halfway. Failures have their own
 * text for each step, so that the user knows what was kept and what has to be tried again.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaceSetup as english } from "@/renderer/locales/en/workspace-setup";

/**
 * In the stop dialog, cancel means backing out of the cancellation, so it reads "Kuruluma devam
 * et", while confirm ends the setup; swapping them would reverse the buttons. Its description says
 * that the workspace already exists and can be finished from its settings. Likewise create_failed
 * means that there is no workspace yet, but sender_unavailable means that it is ready and just
 * lacks a default sender address. "Vesk Code" may equal the English text, because the test strips
 * product names before it looks for words. The forms of tools_chosen match, as "seçildi" doesn't
 * change with the number.
 */
export const workspaceSetup: TranslationOf<typeof english, "tr"> = {
  "workspace.invitation.joined": "Katıldın",
  "workspace.invitation.open_failed": "Çalışma alanı açılamadı. Tekrar dene.",
  "workspace.new.create_failed":
    "Çalışma alanın oluşturulmadı. Alanın adını, e-postanı ve internet bağlantını kontrol edip tekrar dene.",
  "workspace.new.email_detail":
    "Sen başka bir adres seçmedikçe Vesk e-postaları bu adresten gönderir. Bağladığın bir posta kutusu olabilir. Bağlayıcılar bölümünde başkalarını da ekleyebilirsin.",
  "workspace.new.email_title": "İş için hangi e-postayı kullanıyorsun?",
  "workspace.new.name_placeholder": "Şirketin veya ekibin",
  "workspace.new.name_title": "Çalışma alanına ad ver",
  "workspace.new.picture_save_failed": "Resim kaydedilmedi. Tekrar dene.",
  "workspace.new.picture_unusable": "Bu resim kullanılamıyor. Başka bir tane seç.",
  "workspace.new.sender_unavailable":
    "Çalışma alanın hazır ama şimdilik varsayılan bir gönderen adresi ayarlanamıyor.",
  "workspace.onboarding.tools.done": "Çalışma alanını aç",
  "workspace.onboarding.tools.stay": "Burada bağladıkların {name} içinde kalır.",
  "workspace.onboarding.tools.title": "İş araçlarını bağla",
  "workspace.setup.cancel": "Kurulumu iptal et",
  "workspace.setup.catalog.failed": "Diğer bağlayıcılar yüklenemedi.",
  "workspace.setup.code.title": "Vesk Code",
  "workspace.setup.connectors": "Bağlayıcılar",
  "workspace.setup.defaults_step.detail":
    "{name} içindeki yeni sohbetler bu ayarlarla başlar. Herkes bunları her sohbette değiştirebilir.",
  "workspace.setup.defaults_step.save_failed": "Ayarlar kaydedilmedi. Tekrar dene.",
  "workspace.setup.defaults_step.title": "Vesk sohbetlerde neleri kullanabilsin?",
  "workspace.setup.memory": "Vesk’in hafızası",
  "workspace.setup.memory.description":
    "Vesk’in çalışma alanı hakkında hatırladıkları, tüm üyeler içindir. Kişisel hafızan sana ait kalır.",
  "workspace.setup.models.coding": "Kodlama modeli",
  "workspace.setup.models.coding_detail": "Kod incelemeleri ve çekme istekleri için",
  "workspace.setup.people.detail": "Kullanıcı adıyla kişi davet et veya bağlantını paylaş.",
  "workspace.setup.resume.failed": "Çalışma alanın yüklenemedi. Tekrar dene.",
  "workspace.setup.review.connect": "Bitir ve hesapları bağla",
  "workspace.setup.review.minimal": "Varsayılan olarak hiçbir şey paylaşılmaz",
  "workspace.setup.review.nobody": "Henüz kimse yok",
  "workspace.setup.review.none": "Henüz yok",
  "workspace.setup.review.open": "Çalışma alanını aç",
  "workspace.setup.review.people": "Davet edilen kişiler",
  "workspace.setup.review.personalized": "Varsayılan olarak bir kısmı paylaşılır",
  "workspace.setup.review.preview": "Seçilen araçlar",
  "workspace.setup.review.sharing": "Kişisel veriler",
  "workspace.setup.review.title": "{name} için son kontrol",
  "workspace.setup.review.tools": "Araçlar",
  "workspace.setup.review.tools_chosen": {
    zero: "{count} seçildi",
    one: "{count} seçildi",
    other: "{count} seçildi",
  },
  "workspace.setup.stop.cancel": "Kuruluma devam et",
  "workspace.setup.stop.confirm": "Kurulumu iptal et",
  "workspace.setup.stop.description":
    "{name} zaten oluşturuldu. Kurulumu çalışma alanının ayarlarından tamamlayabilirsin.",
  "workspace.setup.stop.title": "{name} kurulumu iptal edilsin mi?",
  "workspace.setup.tools.enabled": "Seçilenler: {names}",
  "workspace.setup.vesk.title": "Vesk burada neler yapabilsin?",
};
