/*
 * Draws the rows for reminders and activity, and gives the entries of such lists their keys. The
 * texts are isolated so that their writing direction stays their own.
 */
import { Row } from "@/renderer/design/composites/fields/row";
import { ReminderIcon } from "@/renderer/design/foundation/icons/icons";

type Props = Readonly<{ text: string; date?: string }>;

export function ReminderRow({ text, date }: Props) {
  return <Row multiline leading={<ReminderIcon size={18} />} title={<bdi>{text}</bdi>} detail={date} />;
}

export function NoteRow({ text, date }: Props) {
  return <Row multiline title={<bdi>{text}</bdi>} detail={date} />;
}

/** Notes have no ids, and two of them may say the same. */
export function keyedNotes<Note extends Readonly<{ at?: Date; text: string }>>(
  notes: readonly Note[],
): readonly (readonly [key: string, note: Note])[] {
  const counts = new Map<string, number>();
  return notes.map((note) => {
    // A missing time becomes null here, so it can't be mixed up with a set one.
    const content = JSON.stringify([note.at, note.text]);
    const count = counts.get(content) ?? 0;
    counts.set(content, count + 1);
    // Numbers equal notes from 0 in their order, which keeps the keys unique; other notes may come
    // or go without changing them.
    return [`${count}:${content}`, note];
  });
}
