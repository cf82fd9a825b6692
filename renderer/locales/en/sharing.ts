import type { Catalogue } from "@/renderer/locales/catalogue";

/** Starting conversations and inviting people. */
export const sharing = {
  "account_invites.copy": "Copy",
  "account_invites.sheet_message": "Whoever scans your code or opens your link can start a chat with you.",
  "create.failed": "That didn’t work. Try again.",
  "create.no_users": "Nobody found",
  "profile_qr.code": "QR code for {handle}",
  "profile_qr.copy_link": "Copy link",
  "profile_qr.share_text": "Chat with {name} on Vesk: {link}",
  "sharing.add_another": "Add another",
  "sharing.first_dm.description": "Write to somebody you know, or invite them to Vesk.",
  "sharing.invite": "Invite",
  "sharing.invite_to_vesk": "Invite friends to Vesk",
  "sharing.no_people": "Nobody here yet",
  "sharing.people_load_failed": "Your people couldn’t be loaded.",
  "sharing.people_on_vesk": "On Vesk",
  "sharing.remove_recipient": "Remove {name}",
  "sharing.search_people": "Name, username or phone number",
  "sharing.suggested": "Suggested",
  "thread_settings.visibility.label": "Thread visibility: {state}",
  "thread_settings.visibility.private": "Private",
  "thread_settings.visibility.private_description": "Only people who are invited can see this thread.",
  "thread_settings.visibility.public": "Public",
  "thread_settings.visibility.public_description":
    "Everyone in the workspace can find this thread and join it.",
} as const satisfies Catalogue;
