import contacts from "./apps/contacts.svg?url&no-inline";
import health from "./apps/health.svg?url&no-inline";
import location from "./apps/location.svg?url&no-inline";
import messages from "./apps/messages.svg?url&no-inline";
import notes from "./apps/notes.svg?url&no-inline";
import photos from "./apps/photos.svg?url&no-inline";
import reminders from "./apps/reminders.svg?url&no-inline";
import screen_time from "./apps/screen_time.svg?url&no-inline";
import styles from "./brand-logo.module.css";

const APP_ARTWORK = { contacts, health, location, messages, notes, photos, reminders, screen_time } as const;

export type AppArtworkId = keyof typeof APP_ARTWORK;

type Props = Readonly<{
  artwork: AppArtworkId;
  size: number;
  /** Without it the picture is decoration. */
  alt?: string;
}>;

/** The icon of one of the computer's own apps. */
export function AppArtwork({ artwork, size, alt = "" }: Props) {
  return (
    <img
      alt={alt}
      src={APP_ARTWORK[artwork]}
      draggable={false}
      className={styles.artwork}
      style={{ inlineSize: size, blockSize: size }}
    />
  );
}
