/*
 * Gathers the texts and icons for access in tables keyed by preset, memory level and device, so
 * that a component finds its wording by the value in the grant. The texts are read from
 * rendererCopy once, when the module loads.
 */
import {
  ConnectionsIcon,
  ContactsIcon,
  HealthIcon,
  LockIcon,
  PersonIcon,
  PhotosIcon,
  ScreenTimeIcon,
} from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/**
 * The copy keys don't follow the preset names: minimal reads "chat_only" and full reads
 * "connected".
 */
export const PRESET_LABELS = {
  minimal: rendererCopy["thread_settings.access.chat_only"],
  personalized: rendererCopy["thread_settings.access.personalized"],
  full: rendererCopy["thread_settings.access.connected"],
} as const;

export const PRESET_EXPLANATIONS = {
  minimal: rendererCopy["thread_settings.access.connections.private_explanation"],
  personalized: rendererCopy["thread_settings.access.connections.balanced_explanation"],
  full: rendererCopy["thread_settings.access.connections.full_explanation"],
} as const;

/**
 * Components, not elements, so that whoever draws one sets its size, as AccessChip does with 14.
 */
export const PRESET_ICONS = { minimal: LockIcon, personalized: PersonIcon, full: ConnectionsIcon } as const;

/**
 * These two levels have no shorter wording, so one text serves as both title and short text.
 */
const off = rendererCopy["thread_settings.access.memory_chooser.off_title"];
const existing = rendererCopy["thread_settings.access.memory_chooser.existing_access"];

/** By memory level. The short text is for a row's end. */
export const MEMORY_MODE_COPY = {
  none: {
    title: off,
    short: off,
    description: rendererCopy["thread_settings.access.memory_chooser.off_description"],
  },
  public: {
    title: rendererCopy["thread_settings.access.memory_chooser.public_title"],
    short: rendererCopy["thread_settings.access.memory_chooser.public_short_title"],
    description: rendererCopy["thread_settings.access.memory_chooser.public_description"],
  },
  private: {
    title: rendererCopy["thread_settings.access.memory_chooser.private_title"],
    short: rendererCopy["thread_settings.access.memory_chooser.private_short_title"],
    description: rendererCopy["thread_settings.access.memory_chooser.private_description"],
  },
  existing: {
    title: existing,
    short: existing,
    description: rendererCopy["thread_settings.access.connections.memory_description"],
  },
} as const;

/**
 * The keys are spelled like the device names in a grant's permissions, screen_time with its
 * underscore.
 */
export const DEVICE_COPY = {
  contacts: { title: rendererCopy["contacts.title"], Icon: ContactsIcon },
  health: { title: rendererCopy["thread_settings.access.connections.health_title"], Icon: HealthIcon },
  photos: { title: rendererCopy["photos.title"], Icon: PhotosIcon },
  screen_time: { title: rendererCopy["screen_time.title"], Icon: ScreenTimeIcon },
} as const;
