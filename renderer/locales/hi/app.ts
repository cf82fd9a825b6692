/*
 * Supplies the Hindi text for the application's overall state: connection and update banners,
 * startup and sign-in failures, the forced update screen, install notices and a few developer
 * server controls.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * Several messages promise behaviour as well as naming a problem. The unreachable banner says a
 * retry is already running, and the sign-in and account failures say work resumes once back
 * online, so they fit only where that happens. Storage failures are kept apart because the remedy
 * differs: secure_storage_failed asks the user to allow access, while storage_failed asks them to
 * check free space. Reload and restart are separate actions with separate labels.
 */
export const app: TranslationOf<typeof english, "hi"> = {
  "app.banner.offline": "आप ऑफ़लाइन हैं।",
  "app.banner.reload": "फिर से लोड करें",
  "app.banner.restart": "रीस्टार्ट करें",
  "app.banner.unreachable": "अभी Vesk से संपर्क नहीं हो पा रहा है। फिर से कोशिश हो रही है…",
  "app.banner.update": "Vesk का नया संस्करण तैयार है।",
  "app.session.auth_failed":
    "Vesk आपका साइन-इन नहीं जाँच सका। अगर आप ऑफ़लाइन हैं, तो वापस ऑनलाइन आते ही काम आगे बढ़ेगा।",
  "app.session.loading": "Vesk खुल रहा है",
  "app.session.outdated": "इस डिवाइस का डेटा Vesk के किसी नए संस्करण ने इस्तेमाल किया है।",
  "app.session.profile_failed":
    "Vesk आपका खाता लोड नहीं कर सका। अगर आप ऑफ़लाइन हैं, तो वापस ऑनलाइन आते ही काम आगे बढ़ेगा।",
  "app.session.reload": "फिर से लोड करें",
  "app.session.restart": "Vesk रीस्टार्ट करें",
  "app.session.secure_storage_failed":
    "Vesk उस सुरक्षित स्टोरेज तक नहीं पहुँच सका जहाँ आपका साइन-इन रखा है। अगर कंप्यूटर पूछे, तो ऐक्सेस की अनुमति दें।",
  "app.session.services_failed": "Vesk पूरी तरह शुरू नहीं हो सका।",
  "app.session.sign_out_failed": "Vesk आपको पूरी तरह साइन आउट नहीं कर सका।",
  "app.session.storage_failed":
    "Vesk इस डिवाइस पर अपना डेटा नहीं खोल सका। देखें कि खाली जगह है या नहीं, फिर दोबारा कोशिश करें।",
  "app.session.teardown_failed": "Vesk आपका पिछला सत्र बंद नहीं कर सका।",
  "app.session.unavailable": "Vesk के इस संस्करण में साइन इन नहीं किया जा सकता।",
  "app.update_required.action": "अभी अपडेट करें",
  "app.update_required.desc": "Vesk का यह संस्करण अब नहीं चलता। जहाँ छोड़ा था, वहीं से आगे बढ़ने के लिए अपडेट करें।",
  "app.update_required.title": "अपडेट का समय आ गया",
  "install.done": "Vesk इंस्टॉल हो गया",
  "install.updated": "Vesk संस्करण {version} पर अपडेट हो गया",
  "settings.developer.active": "{url} इस्तेमाल हो रहा है",
  "settings.developer.reset": "रीसेट करें",
  "settings.developer.reset_failed": "सर्वर रीसेट नहीं हो सका। फिर से कोशिश करें।",
  "settings.developer.restart": "Vesk रीस्टार्ट करें",
};
