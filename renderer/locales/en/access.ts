import type { Catalogue } from "@/renderer/locales/catalogue";

/** What the assistant may use of a person in a chat. */
export const access = {
  "chat_access.others": { zero: "nobody else", one: "one other", other: "{count} others" },
  "chat_access.set_connections": "Choose what Vesk can use",
  "contacts.title": "Contacts",
  "location.title": "Location",
  "photos.title": "Photos",
  "screen_time.title": "Screen time",
  "thread_settings.access.chat_only": "Chat only",
  "thread_settings.access.connected": "Full",
  "thread_settings.access.connections.balanced_explanation":
    "Vesk uses your location, and what it remembers about you that’s fine to share.",
  "thread_settings.access.connections.count": "{enabled} of {total} on",
  "thread_settings.access.connections.customized_explanation": "Vesk uses what’s on below.",
  "thread_settings.access.connections.description": "Choose what Vesk uses about you in this chat.",
  "thread_settings.access.connections.full_explanation":
    "Vesk uses everything it remembers about you, your location and your connections.",
  "thread_settings.access.connections.group_question": "What can Vesk use about you in {name}?",
  "thread_settings.access.connections.health_title": "Health",
  "thread_settings.access.connections.memory_description": "What Vesk remembers about you.",
  "thread_settings.access.connections.memory_title": "Memory",
  "thread_settings.access.connections.people_question": "What can Vesk use about you with {names}?",
  "thread_settings.access.connections.private_explanation": "Vesk uses only what’s said in this chat.",
  "thread_settings.access.connections.title": "What can Vesk use about you here?",
  "thread_settings.access.custom": "Custom",
  "thread_settings.access.customized": "Customized",
  "thread_settings.access.memory_chooser.existing_access": "As it was",
  "thread_settings.access.memory_chooser.off_description": "Vesk uses nothing that it remembers about you.",
  "thread_settings.access.memory_chooser.off_title": "Off",
  "thread_settings.access.memory_chooser.private_description":
    "Everything that Vesk remembers about you, private things included.",
  "thread_settings.access.memory_chooser.private_title": "Full personal context",
  "thread_settings.access.memory_chooser.public_description":
    "What Vesk remembers about you that’s fine for anyone to know.",
  "thread_settings.access.memory_chooser.public_short_title": "Public",
  "thread_settings.access.memory_chooser.public_title": "Public details",
  "thread_settings.access.memory_chooser.warning_description": "Everyone here can read its answers.",
  "thread_settings.access.personalized": "Personalized",
  "thread_settings.access.title": "What Vesk can use",
} as const satisfies Catalogue;
