/*
 * Draws a chat list and a conversation in miniature from fixed samples. The compact flag picks the
 * density, and texts become plain bars as wide as the text is long. Both previews take the same
 * props, so the settings page can handle them as one component type.
 */
import { PeopleGroup } from "@/renderer/design/foundation/avatars/people-group";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { SIZES } from "@/renderer/design/foundation/tokens/tokens";
import { THEME_SURFACE_STYLES } from "@/renderer/transcript/bubbles/theme-appearance";
import styles from "./layout-previews.module.css";

type Props = Readonly<{ compact: boolean }>;

// Nobody reads the texts of these samples: they only say how long their bars are.
const CHATS = [
  { people: ["leo"], title: "Leo Lindqvist", preview: "See you there at nine" },
  { people: ["tom", "maya", "eva"], title: "Lisbon weekend", preview: "I found a place by the river" },
  { people: ["priya"], title: "Priya", preview: "Thank you" },
];

/** The chat list in one of its densities, drawn small. */
export function ChatListPreview({ compact }: Props) {
  // Regular shows the first two chats with a title and a preview bar; compact shows all three with
  // the title bar alone. The titles are also the React keys, so they must differ.
  return (
    <span className={styles.card}>
      {(compact ? CHATS : CHATS.slice(0, 2)).map(({ people, title, preview }) => (
        <span key={title} className={styles.chat}>
          <PeopleGroup
            // Without a name a face is a plain colour.
            people={people.map((id) => ({ id, name: "" }))}
            layout="lead"
            avatarEdge="subtle"
            size={compact ? SIZES.compactList : SIZES.list}
          />
          <span className={styles.chatText}>
            <span className={styles.titleLine}>
              <TextBar text={title} />
              <span className={styles.time} />
            </span>
            {!compact && <TextBar text={preview} />}
          </span>
        </span>
      ))}
    </span>
  );
}

/**
 * Only the compact layout reads startsRun: it draws a sender for the first message of a run, so
 * the second of the two own messages in a row has none. The texts serve as keys and must differ as
 * well.
 */
const MESSAGES = [
  { text: "Shall we take the early train?", own: false, startsRun: true },
  { text: "Yes, I’m packed", own: true, startsRun: true },
  { text: "And I have the tickets", own: true, startsRun: false },
  { text: "Wonderful", own: false, startsRun: true },
];

/** A conversation in one of its densities, drawn small. */
export function MessagesPreview({ compact }: Props) {
  // False becomes undefined so that React leaves the attribute out. A plain false would be written
  // as data-compact="false", which a selector for the bare attribute still matches.
  return (
    <span className={classNames(styles.card, styles.messages)} data-compact={compact || undefined}>
      {MESSAGES.map(({ text, own, startsRun }) =>
        compact ? (
          <span key={text} className={styles.line}>
            <span className={styles.time} />
            {startsRun && <span className={styles.sender} />}
            <TextBar text={text} />
          </span>
        ) : (
          <span
            key={text}
            className={classNames(styles.bubble, THEME_SURFACE_STYLES[own ? "own" : "other"])}
            data-side={own ? "own" : "other"}
          >
            <TextBar text={text} />
          </span>
        ),
      )}
    </span>
  );
}

/**
 * "Thank you" has 9 characters, so its bar is 36 pixels wide; "Wonderful" comes out the same.
 */
const PX_PER_CHARACTER = 4;

function TextBar({ text }: Readonly<{ text: string }>) {
  // React adds the pixel unit to a bare number in this style.
  return <span className={styles.bar} style={{ inlineSize: text.length * PX_PER_CHARACTER }} />;
}
