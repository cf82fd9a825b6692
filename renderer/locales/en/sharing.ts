import type { Catalogue } from "@/renderer/locales/catalogue";

/** Starting conversations and inviting people. */
export const sharing = {
  "account_invites.copy": "Copy",
  "account_invites.sheet_message": "Whoever scans your code or opens your link can start a chat with you.",
  "profile_qr.code": "QR code for {handle}",
  "profile_qr.copy_link": "Copy link",
  "profile_qr.share_text": "Chat with {name} on Vesk: {link}",
  "sharing.invite_to_vesk": "Invite friends to Vesk",
} as const satisfies Catalogue;
