import type { Catalogue } from "@/renderer/locales/catalogue";

/** A new workspace's way to its first conversation, and a new member's into it. */
export const workspaceSetup = {
  "workspace.invitation.joined": "You’ve joined",
  "workspace.invitation.open_failed": "The workspace couldn’t be opened. Try again.",
  "workspace.new.create_failed":
    "Your workspace wasn’t created. Check its name, your email and your connection, and try again.",
  "workspace.new.email_detail":
    "Vesk sends from this address unless you choose another. It can be a mailbox that you’ve connected, and you can add more under Connectors.",
  "workspace.new.email_title": "Which email do you use for work?",
  "workspace.new.name_placeholder": "Your company or team",
  "workspace.new.name_title": "Name your workspace",
  "workspace.new.picture_save_failed": "The picture wasn’t saved. Try again.",
  "workspace.new.picture_unusable": "This picture can’t be used. Choose another one.",
  "workspace.new.sender_unavailable": "Your workspace is ready, but it can’t have a default sender yet.",
  "workspace.onboarding.tools.done": "Open workspace",
  "workspace.onboarding.tools.stay": "What you connect here stays in {name}.",
  "workspace.onboarding.tools.title": "Connect your work tools",
  "workspace.setup.cancel": "Cancel setup",
  "workspace.setup.catalog.failed": "More connectors couldn’t be loaded.",
  "workspace.setup.code.title": "Vesk Code",
  "workspace.setup.connectors": "Connectors",
  "workspace.setup.defaults_step.detail":
    "New chats in {name} start with these settings. Everyone can change them in each chat.",
  "workspace.setup.defaults_step.save_failed": "The settings weren’t saved. Try again.",
  "workspace.setup.defaults_step.title": "What can Vesk use in chats?",
  "workspace.setup.memory": "Vesk’s memory",
  "workspace.setup.memory.description":
    "What Vesk remembers about the workspace, for all its members. Your personal memory stays yours.",
  "workspace.setup.models.coding": "Coding model",
  "workspace.setup.models.coding_detail": "For code reviews and pull requests",
  "workspace.setup.people.detail": "Invite people by username, or share your link.",
  "workspace.setup.resume.failed": "Your workspace couldn’t be loaded. Try again.",
  "workspace.setup.review.connect": "Finish and connect accounts",
  "workspace.setup.review.minimal": "Nothing is shared by default",
  "workspace.setup.review.nobody": "Nobody yet",
  "workspace.setup.review.none": "None yet",
  "workspace.setup.review.open": "Open workspace",
  "workspace.setup.review.people": "Invited people",
  "workspace.setup.review.personalized": "Some is shared by default",
  "workspace.setup.review.preview": "Chosen tools",
  "workspace.setup.review.sharing": "Personal data",
  "workspace.setup.review.title": "Review {name}",
  "workspace.setup.review.tools": "Tools",
  "workspace.setup.review.tools_chosen": {
    zero: "{count} chosen",
    one: "{count} chosen",
    other: "{count} chosen",
  },
  "workspace.setup.stop.cancel": "Keep setting up",
  "workspace.setup.stop.confirm": "Cancel setup",
  "workspace.setup.stop.description":
    "{name} has already been created. You can finish setting it up in its settings.",
  "workspace.setup.stop.title": "Cancel the setup of {name}?",
  "workspace.setup.tools.enabled": "Chosen: {names}",
  "workspace.setup.vesk.title": "What can Vesk do here?",
} as const satisfies Catalogue;
