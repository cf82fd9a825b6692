import type { Catalogue } from "@/renderer/locales/catalogue";

/** E-mails and messages that the assistant sends on a person's word. */
export const cardsEmail = {
  "chat.email.approve": "Approve",
  "chat.email.approved": "Approved",
  "chat.email.draft": "Draft",
  "chat.email.retry_request":
    "That email wasn’t sent. Please write me a new draft of it to review, and don’t send it yet.",
  "chat.email.review": "Review",
  "chat.email.review_requested": "New draft requested",
  "chat.email.save_failed": "Your changes weren’t saved.",
  "chat.email.title": "Email",
  "chat.email.unavailable": "This email isn’t available",
  "chat.email.writing": "Writing an email",
  // The person writes on from here.
  "chat.tool.messages.edit_prompt": "Change the message like this: ",
  "chat.tool.messages.send_failed": "The message wasn’t sent.",
  "chat.tool.messages.unavailable": "This message isn’t available",
  "chat.tool.messages.writing": "Writing a message",
  // What an email says, below its subject.
  "gmail.review.message": "Message",
  "gmail.review.original": "In reply to",
  "gmail.review.response": "Your reply",
  "gmail.review.subject": "Subject",
} as const satisfies Catalogue;
