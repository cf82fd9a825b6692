import type { Catalogue } from "@/renderer/locales/catalogue";

/** Documents, pins, and the rows that are more than text: sounds, introductions, receipts, notes of a call. */
export const documents = {
  "call.summary.details": "Call · {details}",
  "call.summary.title": "Call summary",
  "call.transcript.failed": "The transcript couldn’t be loaded. Try again.",
  "call.transcript.title": "Transcript",
  "chat.audio.pause": "Pause {filename}",
  "chat.audio.play": "Play {filename}",
  "chat.audio.position": "{filename} position",
  "chat.audio.progress": "{position} of {duration}",
  "chat.document.call_summary": "Call summary",
  "chat.document.loading": "Loading document",
  // Marks a message that is pinned.
  "chat.message.pinned": "Pinned",
  "chat.poll.closed": "Poll closed",
  "chat.poll.voter_count": {
    zero: "No votes yet",
    one: "{count} person voted",
    other: "{count} people voted",
  },
  "chat.referral.say_hello": "Say hello",
  "chat.referral.unavailable": "No longer available",
  "chat.tool.gmail.connected": "Gmail connected",
  "chat.tool.wallet.receipt": "Used {label}",
  "chat.tool.wallet.receipt_deleted": "Deleted {label}",
  "chat.tool.wallet.receipt_kept": "Kept {label}",
  "chat.tool.wallet.receipt_reset_requested": "Asked to reset {label}",
  // Home has the widgets and messages that are always in sight.
  "pins.home.pin": "Add to Home",
  "pins.home.unpin": "Remove from Home",
  // A verb: keeps a message at hand in its chat.
  "pins.thread.pin": "Pin",
  "pins.thread.unpin": "Unpin",
  "widget.pinned_message.failed": "That didn’t work. Try again.",
  "widget.pinned_message.generic": "Pinned message",
  "widget.pinned_message.more_options": {
    zero: "+{count} more",
    one: "+{count} more",
    other: "+{count} more",
  },
  "widget.pinned_message.show": "Show in chat",
  "widget.pinned_message.title": "Pinned messages",
} as const satisfies Catalogue;
