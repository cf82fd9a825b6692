import type { Catalogue } from "@/renderer/locales/catalogue";

/** The assistant asks to use more of a person. */
export const cardsAccess = {
  "chat.tool.access.accounts_description": "Vesk can use them in this chat.",
  "chat.tool.access.choose_accounts": "Choose accounts",
  "chat.tool.access.share": "Share",
  "chat.tool.access.shared": "{source} shared",
  "chat.tool.access.status.declined": "You declined this.",
  "chat.tool.access.status.expired": "This request has expired.",
  "chat.tool.access.status.waiting": "Vesk hasn’t received your answer yet.",
  "messages.code_review.caution":
    "Whoever has the code may be able to sign in as you. Share it only if you asked Vesk for this.",
  "messages.code_review.failed": "Your answer didn’t get through. Try again.",
  "messages.code_review.label": "Verification code approval",
  "messages.code_review.question": "Can Vesk use this code for {host}?",
  "messages.code_review.received": "Received {time}",
  "messages.code_review.sender": "From {sender}",
  "messages.code_review.unknown_sender": "From an unknown sender",
  "messages.code_review.use": "Use code",
  "thread_settings.access.connections.wallet_title": "Vault",
} as const satisfies Catalogue;
