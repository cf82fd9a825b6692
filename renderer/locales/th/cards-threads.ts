/*
 * Thai text for joining chats and workspaces, answering invitations and changing how proactive
 * Vesk is.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsThreads as english } from "@/renderer/locales/en/cards-threads";

export const cardsThreads: TranslationOf<typeof english, "th"> = {
  "chat.proactivity.adjust": "ปรับ",
  "chat.proactivity.changed": "ตั้งความกระตือรือร้นเป็น {level} แล้ว",
  "chat.thread_invitation.failed": "เชิญใครเข้าแชทนี้ไม่ได้ในขณะนี้ ลองอีกครั้ง",
  "chat.tool.owner.share_fallback": "Vesk ขอให้เจ้าของแชทเชิญคนอื่นแล้ว",
  "chat.tool.thread.joined": "เข้าร่วมแล้ว",
  "workspace.event.approved": "อนุมัติแล้ว",
  "workspace.event.closed": "ปิดรับแล้ว",
  "workspace.event.joined": "เข้าร่วมแล้ว",
  "workspace.event.request_title": "@{username} ขอเข้าร่วม {name}",
  "workspace.invitation.answer_failed": "คำตอบของคุณส่งไปไม่ถึง ลองอีกครั้ง",
  "workspace.people.review_invitation": "ดูคำเชิญ",
};
