/*
 * Shows the query as a form, where each control bears the name of the parameter that it changes.
 * Selects follow the query on every render, while text fields keep what is typed and report it on
 * blur or Enter. The form stores nothing itself: the page gets each name and value and passes a
 * new query back.
 */
import styles from "./rooms-page.module.css";
import { ASSISTANT_MOODS, FACE_KINDS } from "./scene-settings";

type Props = Readonly<{
  query: URLSearchParams;
  rooms: readonly string[];
  room: string;
  /** An empty value is what the page takes by itself. */
  onChange(name: string, value: string): void;
}>;

/**
 * The first option shows when the query lacks the name, so it has to agree with the default that
 * readSettings takes, such as 5 people or "mixed" faces.
 */
const CHOICES = {
  size: ["1280x800", "640x400", "480x800", "2200x900"],
  people: ["5", "1", "2", "12", "24"],
  faces: FACE_KINDS,
  places: ["known", "none"],
  assistant: ASSISTANT_MOODS,
  motion: ["system", "reduced"],
};

/**
 * These are only placeholders; a field left empty reports an empty value.
 */
const FIELDS = {
  speakers: "0,2@1.5,3@4-6",
  hands: "1",
  reactions: "0-4@3",
  pointer: "wheel:640,400,-1@2",
  talked: "minutes",
  minute: "since the opening",
  at: "seconds; plays without",
  rate: "frames a second until then",
  strip: "seconds apart",
  date: "2026-06-21T18:00:00Z",
};

/** Everything that the page's address says. */
export function SceneControls({ query, rooms, room, onChange }: Props) {
  const choices = { room: rooms, ...CHOICES };
  return (
    <form className={styles.controls} onSubmit={(event) => event.preventDefault()}>
      {Object.entries(choices).map(([name, options]) => {
        // Without a room in the query, the select shows the one that the page has chosen.
        const value = query.get(name) ?? (name === "room" ? room : options[0]);
        return (
          <label key={name} className={styles.control}>
            {name}
            <select value={value} onChange={({ target }) => onChange(name, target.value)}>
              {/* An address can say more than the controls offer. */}
              {[...new Set([...options, value])].map((option) => (
                <option key={option}>{option}</option>
              ))}
            </select>
          </label>
        );
      })}
      {Object.entries(FIELDS).map(([name, hint]) => (
        <label key={name} className={styles.control}>
          {name}
          <input
            defaultValue={query.get(name) ?? ""}
            placeholder={hint}
            onBlur={({ target }) => onChange(name, target.value)}
            onKeyDown={({ key, currentTarget }) => key === "Enter" && onChange(name, currentTarget.value)}
          />
        </label>
      ))}
    </form>
  );
}
