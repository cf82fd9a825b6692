import { areSameItems } from "@/renderer/platform/state/shallow-equality";
import type { AttachmentsRow, TranscriptRow } from "./transcript-row";

/** By their first row, so that a strip stays the same object while its rows do. */
const strips = new WeakMap<AttachmentsRow, AttachmentsRow>();

/** Documents that somebody sends one after another stand side by side, as those of one message do. */
export function joinDocuments(rows: readonly TranscriptRow[]): readonly TranscriptRow[] {
  const joined: TranscriptRow[] = [];
  let members: AttachmentsRow[] = [];
  const closeStrip = () => {
    if (members.length > 0) joined.push(stripOf(members));
    members = [];
  };
  for (const row of rows) {
    const holdsDocuments = row.kind === "attachments" && holdsOnlyDocuments(row);
    if (!holdsDocuments || row.startsRun) closeStrip();
    if (holdsDocuments) members.push(row);
    else joined.push(row);
  }
  closeStrip();
  return joined;
}

function holdsOnlyDocuments({ attachments, gif, continues, quote }: AttachmentsRow): boolean {
  return !gif && !continues && !quote && attachments.every(({ document }) => document !== undefined);
}

function stripOf(members: readonly AttachmentsRow[]): AttachmentsRow {
  const [first, ...others] = members as [AttachmentsRow, ...AttachmentsRow[]];
  if (others.length === 0) return first;
  const known = strips.get(first);
  if (known?.documentMembers && areSameItems(known.documentMembers, members)) return known;
  const strip = { ...first, endsRun: others.at(-1)?.endsRun, documentMembers: members };
  strips.set(first, strip);
  return strip;
}
