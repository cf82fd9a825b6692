/*
 * Checks the rules for documents on literal values: the kind that a name and a type give, the
 * version of an open file that counts as newest, and the title of a call's notes.
 */
import { expect, test } from "vitest";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { callSummaryTitle } from "./call-document";
import { documentKind } from "./document-kind";
import { documentRevisionOf, latestDocumentVersion } from "./document-versions";

// Name and type each suffice, and PDF is tried before text, so bill.pdf stays a PDF despite
// text/html. A JSON type must end or go on with a semicolon, which rules out jsonp.
test.each([
  ["notes.MD", "application/octet-stream", "markdown"],
  ["notes", "text/markdown; charset=utf-8", "markdown"],
  ["bill.pdf", "text/html", "pdf"],
  ["data", "application/json; charset=utf-8", "text"],
  ["page.html", "text/html", "text"],
  ["runs.CSV", "application/vnd.ms-excel", "text"],
  ["data", "application/jsonp", "file"],
  ["backup.zip", "application/zip", "file"],
])("%s of the type %s shows as %s", (filename, mimeType, kind) => {
  expect(documentKind({ filename, mimeType })).toBe(kind);
});

test("an open document follows its newest version, and the pin that knows of a newer one", () => {
  const version = (revision?: number, id = "list") =>
    ({ id, document: { title: "List", revision } }) as MessageAttachment;
  // Revisions 0, 3, 3, 2 under the id "list", and a 9 that belongs to another file and must not
  // count.
  const messages = [version(), version(3), version(3), version(2), version(9, "other")].map((file) => ({
    attachments: [file],
  }));
  const latest = latestDocumentVersion(version(1), messages);
  // Of two equal revisions the later message wins, hence index 2 rather than 1.
  expect(latest).toBe(messages[2]?.attachments[0]);
  const pin = (cardId: string, revision: number) => ({ cardId, document: { title: "", tags: [], revision } });
  expect(documentRevisionOf(latest, [pin("attachment:list", 5), pin("attachment:other", 9)])).toBe(5);
  expect(documentRevisionOf(latest, [])).toBe(3);
});

test("the notes of a call are dated where it took place", () => {
  // Half past eleven at night at -08:00 is already March 6 in UTC, so a date taken in UTC would
  // fail here.
  const startedAt = `${new Date().getFullYear()}-03-05T23:30:00-08:00`;
  expect(callSummaryTitle({ startedAt, timeZone: "America/Los_Angeles" })).toBe("Call summary · Mar 5");
  expect(callSummaryTitle({ startedAt, timeZone: "Mars/Olympus" })).toBe("Call summary");
  expect(callSummaryTitle({ startedAt: "2024-11-20T12:00Z", timeZone: "UTC" })).toBe(
    "Call summary · Nov 20, 2024",
  );
});
