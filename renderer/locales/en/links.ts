import type { Catalogue } from "@/renderer/locales/catalogue";

/** Where shared links lead: into groups and workspaces, and to people. */
export const links = {
  "invitation.action.close": "Close",
  "invitation.member_count": {
    zero: "With {count} members",
    one: "With {count} member",
    other: "With {count} members",
  },
  "invitation.title": "Join {title}",
  "invitation.with_names": "With {names}",
  "invitation.with_names_more": {
    zero: "With {names}",
    one: "With {names} and {count} more",
    other: "With {names} and {count} more",
  },
  "links.app_unavailable": "This app isn’t in any of your chats",
  "public_profile.unavailable_message": "Check the link and your connection, and try again.",
  "public_profile.unavailable_title": "This profile couldn’t be opened",
  "workspace.invitation.accept": "Join workspace",
  "workspace.invitation.ask_admin":
    "It may have ended. Try again, or ask an admin of the workspace for a new one.",
  "workspace.invitation.code": "Code",
  "workspace.invitation.failed": "The code couldn’t be sent. Try again.",
  "workspace.invitation.join_channels": "Join chats",
  "workspace.invitation.unavailable": "This invitation couldn’t be opened",
  "workspace.join.close_failed": "This page couldn’t be closed. Try again.",
  "workspace.join.failed": "That didn’t work. Try again.",
  "workspace.join.request_sent": "Request sent",
  "workspace.join.title": "Join {name}",
  "workspace.link.ask_to_join": "Ask to join",
  "workspace.link.open_failed": "This workspace couldn’t be opened",
  "workspace.link.request_detail": "You’re in as soon as an admin of the workspace says yes.",
  "workspace.onboarding.code.failed": "That code didn’t work. Check it and try again.",
  "workspace.onboarding.code.hint": "We’ll send a code to {email}.",
  "workspace.onboarding.code.send": "Send code",
  "workspace.onboarding.code.send_failed": "The code couldn’t be sent. Try again.",
  "workspace.onboarding.email.label": "Work email",
  "workspace.onboarding.email.other": "Another email",
  "workspace.onboarding.email.title": "Your email for {name}",
  "workspace.onboarding.email.verify_failed": "Your email couldn’t be confirmed. Try again.",
} as const satisfies Catalogue;
