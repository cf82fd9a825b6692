/*
 * Fills the app's outer frame with Hindi text: banners, notifications and replies to them, the
 * sidebar, workspace invitations and the workspace switcher.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

/**
 * The notification banners tell apart being asked to turn them on, being denied in the computer's
 * settings, waiting for the computer's answer and failing to check. notifications_error means the
 * permission is unknown, not refused. Likewise reply_failed is definite, while may_not_be_sent
 * leaves the result open. notification_body does not name who sent the invitation; it tells the
 * user to open the app to see that.
 */
export const shell: TranslationOf<typeof english, "hi"> = {
  "app.banner.lost_work": "सब कुछ सेव होने से पहले ही Vesk बंद हो गया। देख लें कि आपने आख़िर में क्या किया था।",
  "app.banner.notifications": "नए संदेशों की खबर पाने के लिए सूचनाएँ चालू करें।",
  "app.banner.notifications_denied": "आपके कंप्यूटर की सेटिंग में Vesk की सूचनाएँ बंद हैं।",
  "app.banner.notifications_enable": "चालू करें",
  "app.banner.notifications_error": "Vesk यह नहीं देख सका कि उसे सूचनाएँ भेजने की अनुमति है या नहीं।",
  "app.banner.notifications_missed": "सूचनाएँ बंद होने की वजह से आपसे एक संदेश छूट गया।",
  "app.banner.notifications_pending": "आपके कंप्यूटर के जवाब का इंतज़ार है…",
  "app.banner.outdated": "इस डिवाइस का डेटा Vesk का कोई नया संस्करण इस्तेमाल कर रहा है।",
  "notifications.reply_failed": "आपका जवाब नहीं भेजा गया",
  "public_profile.more": "और",
  "push.reply.action": "जवाब दें",
  "push.reply.may_not_be_sent": "हो सकता है कि यह जवाब न भेजा गया हो",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "साइडबार समेटें",
  "sidebar.action.expand": "साइडबार फैलाएँ",
  "workspace.invitation.notification": "निमंत्रण का जवाब Vesk में दें।",
  "workspace.invitation.notification_body": "आपको कौन बुला रहा है, यह देखने के लिए Vesk खोलें।",
  "workspace.invitation.notification_title": "आपको एक वर्कस्पेस का निमंत्रण मिला है",
  "workspace.invitation.title": "आपको {name} का निमंत्रण मिला है",
  "workspace.personal": "निजी",
  "workspace.switcher.current": "वर्कस्पेस: {name}",
  "workspace.switcher.title": "वर्कस्पेस",
  "workspace.switcher.waiting": "वर्कस्पेस के अपठित अपडेट",
};
