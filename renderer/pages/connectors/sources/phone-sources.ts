/*
 * Lists the sources that a phone can share, with the name and the filter category for each.
 */
import type { ConnectorFilterValue } from "@/renderer/pages/connectors/connector-catalogue";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/**
 * Adding an id here doesn't force an entry in the list below; without one, the cell falls back to
 * showing the bare id.
 */
export type PhoneSourceId = "contacts" | "health" | "location" | "photos" | "screen_time";

/**
 * `category` takes the same values as the connector filter, so entries can be matched against the
 * chosen filter directly.
 */
type PhoneSource = Readonly<{ id: PhoneSourceId; name: string; category: ConnectorFilterValue }>;

/** What a person can share from their phone. Each has an artwork of the same name. */
export const PHONE_SOURCES: readonly PhoneSource[] = [
  { id: "contacts", name: rendererCopy["contacts.title"], category: "messaging" },
  { id: "photos", name: rendererCopy["photos.title"], category: "files" },
  { id: "location", name: rendererCopy["location.title"], category: "devices" },
  {
    id: "health",
    name: rendererCopy["thread_settings.access.connections.health_title"],
    category: "devices",
  },
  { id: "screen_time", name: rendererCopy["screen_time.title"], category: "devices" },
];
