/*
 * Thai text for voting in a poll, viewing its votes and closing it.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPolls as english } from "@/renderer/locales/en/cards-polls";

/**
 * The confirm label spells out that closing applies to everyone, which the plain close label
 * leaves out. For zero votes the text is still a number, "0 โหวต", and not a phrase such as "no
 * votes".
 */
export const cardsPolls: TranslationOf<typeof english, "th"> = {
  "chat.poll.actions": "คำสั่งของโพล",
  "chat.poll.close": "ปิดโพล",
  "chat.poll.close_confirm": "ปิดสำหรับทุกคน",
  "chat.poll.created_by": "โดย {name}",
  "chat.poll.failure.closed": "โพลนี้เพิ่งปิดไป",
  "chat.poll.failure.generic": "ไม่สำเร็จ ลองอีกครั้ง",
  "chat.poll.option_votes": { zero: "{count} โหวต", other: "{count} โหวต" },
  "chat.poll.privacy.anonymous": "ไม่ระบุชื่อ",
  "chat.poll.privacy.public": "ทุกคนเห็นการโหวต",
  "chat.poll.retract_vote": "ถอนโหวต",
  "chat.poll.someone": "ใครบางคน",
  "chat.poll.view_votes": "ดูการโหวต",
  "chat.poll.vote": "โหวต",
  "sharing.copy_public_link": "คัดลอกลิงก์สาธารณะ",
};
