/*
 * Puts the selected part of a transcript on the clipboard, including rows that aren't drawn.
 * `copyRows` finds the first and last selected rows from the drawn ones, then takes each row
 * between them from its data where it can, from its element where it must. One remaining row is
 * written as it is; several are joined under their authors' names. Measuring text borrows the
 * page's live selection for a moment, so `textOf` has to put it back each time.
 */
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { safeFilename } from "@/renderer/transcript/media/safe-filename";
import { textMarkup } from "@/renderer/transcript/rich-text/copied-markdown";
import { parseMarkdown } from "@/renderer/transcript/rich-text/parse-markdown";
import { parsePlainText } from "@/renderer/transcript/rich-text/parse-plain-text";
import {
  type AttachmentsRow,
  isMessageRow,
  messageRowsIn,
  type TranscriptRow,
} from "@/renderer/transcript/rows/transcript-row";
import {
  asCopied,
  type Copied,
  type CopyEvent,
  isInField,
  writeCopied,
} from "@/renderer/transcript/selection/copy-selection";
import { selectedTree } from "@/renderer/transcript/selection/selected-tree";
import { authorName, senderName } from "@/renderer/transcript/senders/sender-name";
import { isAssistant, type ThreadPeople } from "@/renderer/transcript/senders/thread-people";
import { toolStatusText } from "@/renderer/transcript/tools/tool-invocations";
import type { ListController } from "./list-controller";

/**
 * Copies selected messages from their rows: few of them are drawn, and none says who wrote it. A part
 * of one is copied by the same rules.
 */
export function copyRows(event: CopyEvent, list: ListController, people: ThreadPeople): void {
  const { surface, drawn, geometry } = list;
  const scroller = surface.scrollerRef.current;
  const selection = scroller?.ownerDocument.getSelection();
  if (!scroller || !selection || selection.isCollapsed || isInField(event.target)) return;
  const range = selection.getRangeAt(0);
  const { startContainer: start, endContainer: end } = range;
  // All of the page can be selected from within the list.
  if (![start, end, document.activeElement].some((node) => scroller.contains(node))) return;

  // Only drawn rows have elements to test, so these give the ends of the selection and the rows
  // between are taken by index.
  const reached = drawn.getSnapshot().items.filter(({ row }) => {
    const element = surface.rowElement(row.key);
    return element && range.intersectsNode(element);
  });
  const [top] = reached;
  const bottom = reached.at(-1);
  if (!top || !bottom) return;
  const rows = geometry.rows();
  const isBeyond = (node: Node, edge: Node | null) => !scroller.contains(node) || edge?.contains(node);
  // An end outside the list, or in its head or tail, reaches to the very first or last row. With
  // rows 40 to 55 drawn, a selection from the head into row 52 copies rows 0 to 52.
  const first = isBeyond(start, surface.headRef.current) ? 0 : top.index;
  const last = isBeyond(end, surface.tailRef.current) ? rows.length - 1 : bottom.index;

  const copied = rows.slice(first, last + 1).flatMap((row, offset) => {
    if (PASSED_KINDS.has(row.kind)) return [];
    const mayBeCut = offset === 0 || offset === last - first;
    const element = surface.rowElement(row.key);
    // What was said in a call may be open in its message.
    const isMore = row.kind === "text" && row.callTranscript !== undefined;
    // Only the first and last rows can be partly selected, so the rows between skip the costly
    // comparison in `isCut`. A cut row has to be read from its element, since its data holds the
    // whole message.
    const isDrawn = element && (isMore || (mayBeCut && isCut(element, range, selection)));
    const written = isDrawn ? undefined : writtenIn(row);
    // The data comes first, then the drawing, then an outline. A row that yields only blank text
    // is dropped.
    const content = written ?? (element ? drawnIn(element, range, selection) : outlineOf(row));
    return content?.text.trim() ? { row, ...content } : [];
  });
  // Three clicks on a text select up to the start of the next one, past pictures and files.
  const texts = copied.filter(({ row }) => row.kind !== "attachments");
  // A lone text wins over any attachments around it. With no text, or with two or more, everything
  // stays.
  const [only, ...others] = texts.length === 1 ? texts : copied;
  if (!only) return;
  if (others.length === 0) {
    writeCopied(event, only);
    return;
  }

  const lines: string[] = [];
  const typedLines: string[] = [];
  const markups: string[] = [];
  let author: string | undefined;
  for (const { row, text, typed = text, markup } of copied) {
    const writer = isMessageRow(row) ? row.author : undefined;
    // Rows by A, A and B give A's name, two texts, an empty line, B's name and a text. A row
    // without an author also ends the run, so A is named again after it.
    const head = writer === author ? [] : [""];
    if (writer !== undefined && writer !== author) {
      const name = nameOf(writer, people);
      head.push(name);
      markups.push(`<p><strong>${textMarkup(name)}</strong></p>`);
    }
    author = writer;
    lines.push(...head, text);
    typedLines.push(...head, typed);
    markups.push(`<div>${markup}</div>`);
  }
  // Trimming also removes the empty line that precedes the first name.
  const textOf = (each: readonly string[]) => each.join("\n").trim();
  writeCopied(event, { text: textOf(lines), typed: textOf(typedLines), markup: markups.join("") });
}

/**
 * These are skipped before authors are compared, so a date between two messages of one person
 * doesn't repeat the name.
 */
const PASSED_KINDS: ReadonlySet<string> = new Set(["dateSeparator", "unreadDivider", "working", "typing"]);

/** Elsewhere “You” would be whoever reads it. */
function nameOf(author: string, people: ThreadPeople): string {
  const name = senderName(author, people.members, undefined) ?? authorName(author, people);
  return name ?? rendererCopy["chat.typing.someone"];
}

/** Nothing for what only its drawing can tell. */
function writtenIn(row: TranscriptRow): Copied | undefined {
  if (row.kind === "systemNotice") return asParagraph(row.text);
  if (row.kind === "attachments") {
    const names = messageRowsIn(row).flatMap((each) =>
      each.kind === "attachments" ? attachmentNames(each) : [],
    );
    // One label per line. Without names the text is empty, and `copyRows` leaves the row out.
    return asParagraph(names.join("\n"));
  }
  // A receipt or a referral is read from its drawing. If it isn't drawn, it has no outline either
  // and is omitted.
  if (row.kind !== "text" || row.walletReceipt || row.referral) return undefined;
  const { root } = row.isPlain
    ? parsePlainText(row.text)
    : parseMarkdown(row.text, { isGrowing: row.isStreaming, isAnswer: isAssistant(row.author) });
  return asCopied(root);
}

/** Of a card that isn't drawn. */
function outlineOf(row: TranscriptRow): Copied | undefined {
  // An empty status counts as none.
  const text = (row.kind === "tool" && toolStatusText(row.invocation)) || undefined;
  return text === undefined ? undefined : asParagraph(text);
}

function asParagraph(text: string): Copied {
  return { text, markup: `<p>${textMarkup(text)}</p>` };
}

function attachmentNames({ attachments, gif }: AttachmentsRow): string[] {
  const names = attachments.map(({ mimeType, filename, document }) => {
    // The file names of cameras say nothing.
    const [, kind] = /^(image|video)\//.exec(mimeType) ?? [];
    // An `image/jpeg` attachment is copied as the localized word for its kind, other files by
    // document title or file name.
    if (kind === "image" || kind === "video") return rendererCopy[`chat.reply.preview.${kind}`];
    return document?.title ?? safeFilename(filename);
  });
  return gif ? [...names, rendererCopy["chat.reply.preview.gif"]] : names;
}

function isCut(row: Element, range: Range, selection: Selection): boolean {
  const whole = document.createRange();
  whole.selectNodeContents(row);
  // Compares what would be read, not where the edges lie, so an edge that leaves out only
  // surrounding blanks doesn't count as a cut.
  return textOf(whole, selection) !== textOf(partIn(row, range), selection);
}

function drawnIn(row: Element, range: Range, selection: Selection): Copied {
  const part = partIn(row, range);
  // Message text is left for `asCopied` to derive from the tree; other rows hand over their text
  // as the selection reads it.
  const isWritten = row.querySelector("[data-message-text]") !== null;
  return asCopied(selectedTree(row, part), isWritten ? undefined : textOf(part, selection));
}

/**
 * The overlap of the selection with one row, as a new range, so that the caller's stays unchanged.
 * An end that lies outside the row leaves that side at the row's own edge.
 */
function partIn(row: Element, range: Range): Range {
  const part = document.createRange();
  part.selectNodeContents(row);
  if (row.contains(range.startContainer)) part.setStart(range.startContainer, range.startOffset);
  if (row.contains(range.endContainer)) part.setEnd(range.endContainer, range.endOffset);
  return part;
}

/** Only as a selection does a range tell where its lines end, and leave out what can't be selected. */
function textOf(range: Range, selection: Selection): string {
  // Read before the ranges are removed, because the selection forgets them then.
  const { anchorNode, anchorOffset, focusNode, focusOffset } = selection;
  selection.removeAllRanges();
  selection.addRange(range);
  const text = selection.toString().trim();
  // Anchor and focus, unlike a range, keep the direction, so a selection dragged upwards can still
  // be extended from the same end.
  if (anchorNode && focusNode) selection.setBaseAndExtent(anchorNode, anchorOffset, focusNode, focusOffset);
  return text;
}
