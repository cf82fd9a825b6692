/*
 * Feeds hasPdfForm scraps of PDF, just enough for its text search, with the catalog either in
 * plain sight or deflated inside an object stream.
 */
import { deflateSync } from "node:zlib";
import { expect, test } from "vitest";
import { hasPdfForm } from "./has-pdf-form";

/**
 * A length can be passed in to contradict the real one.
 */
const packed = (catalog: string, length?: string) => {
  const stream = deflateSync(catalog);
  return [
    `%PDF-1.5\n7 0 obj\n<</Length ${length ?? stream.length}/Type/ObjStm/N 1/First 4>>stream\r\n`,
    new Uint8Array(stream),
    "\r\nendstream\nendobj",
  ];
};

// The damaged one does name a form, but a length of 9 cuts its deflated data short, so it can't be
// unpacked and counts as none. The locked one is answered without unpacking.
test.each<[string, boolean, BlobPart[]]>([
  ["a form", true, ["%PDF-1.4\n1 0 obj <</Type/Catalog/AcroForm 5 0 R>>"]],
  ["a form that is packed", true, packed("1 0 <</Type/Catalog/AcroForm 5 0 R>>")],
  ["a letter", false, ["%PDF-1.4\n1 0 obj <</Type/Catalog>>"]],
  ["a letter that is packed", false, packed("1 0 <</Type/Catalog>>")],
  ["a damaged letter", false, packed("1 0 <</Type/Catalog/AcroForm 5 0 R>>", "9")],
  ["a locked letter, which may be a form", true, [...packed("?"), "trailer<</Encrypt 9 0 R>>"]],
])("%s: %s", async (_, isForm, parts) => {
  expect(await hasPdfForm(new Blob(parts))).toBe(isForm);
});
