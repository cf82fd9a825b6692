/*
 * Maps a fixed set of ids to the addresses of bundled pictures and draws one as a square image.
 */
import styles from "./app-artwork.module.css";

/**
 * Each path is written out in full because Vite finds such files by their literal text at build
 * time. `no-inline` keeps them as files of their own instead of data URLs.
 */
const APP_ARTWORK = {
  contacts: new URL("./apps/contacts.svg?no-inline", import.meta.url).href,
  health: new URL("./apps/health.svg?no-inline", import.meta.url).href,
  location: new URL("./apps/location.svg?no-inline", import.meta.url).href,
  messages: new URL("./apps/messages.svg?no-inline", import.meta.url).href,
  notes: new URL("./apps/notes.svg?no-inline", import.meta.url).href,
  photos: new URL("./apps/photos.svg?no-inline", import.meta.url).href,
  reminders: new URL("./apps/reminders.svg?no-inline", import.meta.url).href,
  screen_time: new URL("./apps/screen_time.svg?no-inline", import.meta.url).href,
} as const;

/**
 * Follows the keys above, so adding a picture there also allows its id.
 */
type AppArtworkId = keyof typeof APP_ARTWORK;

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
