/*
 * Carries the Hindi text for chat invitations, workspace membership events and changes to how much
 * initiative the assistant takes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

export const cardsThreads: TranslationOf<typeof english, "hi"> = {
  "chat.proactivity.adjust": "बदलें",
  "chat.proactivity.changed": "Vesk की पहल अब {level} है",
  "chat.thread_invitation.failed": "इस चैट में अभी किसी को नहीं बुलाया जा सकता। फिर से कोशिश करें।",
  "chat.tool.owner.share_fallback": "Vesk ने चैट के मालिक से लोगों को बुलाने को कहा है।",
  "chat.tool.thread.joined": "शामिल हो गए",
  "workspace.event.approved": "मंज़ूरी दी गई",
  "workspace.event.closed": "अब खुला नहीं है",
  "workspace.event.joined": "शामिल हो गए",
  "workspace.event.request_title": "{name} में शामिल होने के लिए @{username} का अनुरोध",
  "workspace.invitation.answer_failed": "आपका जवाब नहीं पहुँचा। फिर से कोशिश करें।",
  "workspace.people.review_invitation": "निमंत्रण देखें",
};
