/*
 * Holds the Vietnamese wording for deciding what Vesk may use about a person in a chat: memory,
 * location, connections and wallet items. It is plain data, a flat object whose dotted keys lead
 * to a string or, for a counted phrase, to a pair of plural forms. Both imports are type-only and
 * vanish when compiled, so loading this module does not load the English strings; they serve as
 * the type this object is checked against.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { access as english } from "@/renderer/locales/en/access";

/**
 * Names in braces are slots, so they keep their spelling while the words around them may move:
 * enabled 3 and total 5 turn the count text into "Đang bật 3 trên 5". The zero and other forms of
 * chat_access.others match because Vietnamese nouns do not change with number. The explanations
 * widen step by step: private covers this chat, balanced adds location and memories anyone may
 * know, full adds all memories and the connections. Keep those differences when rewording, since
 * people choose by them.
 */
export const access: TranslationOf<typeof english, "vi"> = {
  "chat_access.others": { zero: "{count} người khác", other: "{count} người khác" },
  "chat_access.set_connections": "Chọn những gì Vesk có thể dùng",
  "contacts.title": "Danh bạ",
  "location.title": "Vị trí",
  "photos.title": "Ảnh",
  "screen_time.title": "Thời gian sử dụng",
  "thread_settings.access.chat_only": "Chỉ trong cuộc trò chuyện",
  "thread_settings.access.connected": "Đầy đủ",
  "thread_settings.access.connections.add_account": "Thêm tài khoản khác",
  "thread_settings.access.connections.balanced_explanation":
    "Vesk dùng vị trí của bạn và những điều ghi nhớ về bạn mà ai biết cũng được.",
  "thread_settings.access.connections.connect_more": "Kết nối thêm",
  "thread_settings.access.connections.count": "Đang bật {enabled} trên {total}",
  "thread_settings.access.connections.customized_explanation": "Vesk dùng những gì bạn đã cho phép ở đây.",
  "thread_settings.access.connections.description":
    "Chọn những gì Vesk dùng về bạn trong cuộc trò chuyện này.",
  "thread_settings.access.connections.full_explanation":
    "Vesk dùng mọi điều ghi nhớ về bạn, vị trí và các kết nối của bạn.",
  "thread_settings.access.connections.group_question": "Vesk có thể dùng gì về bạn trong {name}?",
  "thread_settings.access.connections.health_title": "Sức khỏe",
  "thread_settings.access.connections.memory_description": "Những điều Vesk ghi nhớ về bạn.",
  "thread_settings.access.connections.memory_title": "Bộ nhớ",
  "thread_settings.access.connections.people_question":
    "Vesk có thể dùng gì về bạn khi trò chuyện với {names}?",
  "thread_settings.access.connections.private_explanation":
    "Vesk chỉ dùng những gì được nói trong cuộc trò chuyện này.",
  "thread_settings.access.connections.title": "Vesk có thể dùng gì về bạn ở đây?",
  "thread_settings.access.connections.wallet_boundary":
    "Mật khẩu và số thẻ không bao giờ hiện trong cuộc trò chuyện.",
  "thread_settings.access.connections.wallet_description":
    "Chọn những gì Vesk có thể dùng trong cuộc trò chuyện này.",
  "thread_settings.access.connections.wallet_none": "Không có gì",
  "thread_settings.access.custom": "Tùy chỉnh",
  "thread_settings.access.customized": "Tùy chỉnh",
  "thread_settings.access.memory_chooser.existing_access": "Như trước",
  "thread_settings.access.memory_chooser.off_description": "Vesk không dùng bất cứ điều gì đã ghi nhớ.",
  "thread_settings.access.memory_chooser.off_title": "Tắt",
  "thread_settings.access.memory_chooser.private_description": "Mọi thứ, kể cả những điều riêng tư.",
  "thread_settings.access.memory_chooser.private_short_title": "Tất cả",
  "thread_settings.access.memory_chooser.private_title": "Toàn bộ thông tin cá nhân",
  "thread_settings.access.memory_chooser.public_description": "Những điều ai biết cũng được.",
  "thread_settings.access.memory_chooser.public_short_title": "Công khai",
  "thread_settings.access.memory_chooser.public_title": "Thông tin công khai",
  "thread_settings.access.memory_chooser.warning_description":
    "Mọi người ở đây đều đọc được câu trả lời của Vesk.",
  "thread_settings.access.personalized": "Cân bằng",
  "thread_settings.access.title": "Những gì Vesk có thể dùng",
};
