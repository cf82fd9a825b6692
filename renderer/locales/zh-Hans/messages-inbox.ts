/*
 * Simplified Chinese text for reading and sending Mac text messages inside the app.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { messagesInbox as english } from "@/renderer/locales/en/messages-inbox";

/**
 * not_sent says the message did not leave and invites a retry. unknown says it may have gone, so
 * it asks for the text to be cleared and retyped, guarding against an accidental duplicate. The
 * 4,000-character limit is written into too_long.
 */
export const messagesInbox: TranslationOf<typeof english, "zh-Hans"> = {
  "messages_inbox.automation": "Vesk 没有通过“信息”发送消息的权限。你可以在“系统设置”中更改。",
  "messages_inbox.connect": "在设置中连接“信息”，即可查看这些对话。",
  "messages_inbox.conversation": "“信息”对话",
  "messages_inbox.draft_unavailable": "你之前在这里写的内容无法打开，因此这个对话暂时不能输入。",
  "messages_inbox.enable": "“信息”收件箱已关闭。你可以在设置中打开。",
  "messages_inbox.experiments": "实验功能",
  "messages_inbox.flag.description": "你的短信会显示在对话列表中。",
  "messages_inbox.flag.title": "“信息”收件箱",
  "messages_inbox.more_chats": "更多来自“信息”的对话",
  "messages_inbox.new_chat": "新短信",
  "messages_inbox.not_sent": "“信息”应用没有发出这条消息。请重试。",
  "messages_inbox.recipient": "电话号码或邮箱",
  "messages_inbox.recipient_hint": "仅限一人。境外号码需要加上国家或地区代码。",
  "messages_inbox.refresh_failed": "无法载入“信息”应用中的最新内容。",
  "messages_inbox.title": "信息",
  "messages_inbox.too_long": "内容太长了。最多 4,000 个字符。",
  "messages_inbox.unknown": "这条内容可能已经发送。要再次发送，请清空输入框并重新输入。",
  "sharing.next": "下一步",
};
