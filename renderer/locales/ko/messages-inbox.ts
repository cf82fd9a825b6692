/*
 * Provides the Korean text for an inbox that shows conversations from the Messages app on the Mac.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

/**
 * Quotes around ‘메시지’ mark the app's name; without them the word just means "message". not_sent
 * invites a retry, but unknown warns that the text may already have gone out and asks for a fresh
 * one, so merging them could lead to double sending. The 4,000-character limit is part of the
 * text.
 */
export const messagesInbox: TranslationOf<typeof english, "ko"> = {
  "messages_inbox.automation":
    "Vesk에 ‘메시지’ 앱으로 문자를 보낼 권한이 없어요. ‘시스템 설정’에서 바꿀 수 있어요.",
  "messages_inbox.connect": "이 채팅을 보려면 설정에서 ‘메시지’ 앱을 연결해 주세요.",
  "messages_inbox.conversation": "‘메시지’ 앱 대화",
  "messages_inbox.draft_unavailable": "여기에 쓰던 내용을 열 수 없어서 이 채팅에서는 입력이 꺼져 있어요.",
  "messages_inbox.enable": "‘메시지’ 앱 수신함이 꺼져 있어요. 설정에서 켤 수 있어요.",
  "messages_inbox.experiments": "실험 기능",
  "messages_inbox.flag.description": "문자 메시지가 채팅 목록에 함께 표시돼요.",
  "messages_inbox.flag.title": "‘메시지’ 앱 수신함",
  "messages_inbox.more_chats": "‘메시지’ 앱에서 더 보기",
  "messages_inbox.new_chat": "새 문자 메시지",
  "messages_inbox.not_sent": "‘메시지’ 앱에서 전송되지 않았어요. 다시 시도해 주세요.",
  "messages_inbox.recipient": "전화번호 또는 이메일",
  "messages_inbox.recipient_hint": "한 사람만 입력하세요. 해외 번호에는 국가 번호가 필요해요.",
  "messages_inbox.refresh_failed": "‘메시지’ 앱의 대화를 새로 불러오지 못했어요.",
  "messages_inbox.title": "메시지",
  "messages_inbox.too_long": "너무 길어요. 4,000자 이하로 써 주세요.",
  "messages_inbox.unknown": "이미 전송되었을 수 있어요. 다시 보내려면 입력란을 비우고 새로 써 주세요.",
  "sharing.next": "다음",
};
