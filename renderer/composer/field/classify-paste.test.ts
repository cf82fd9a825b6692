import { expect, test } from "vitest";
import { classifyPaste } from "./classify-paste";

const files = [new File([""], "image.png", { type: "image/png" })];
const long = "word ".repeat(2_000);

test.each([
  ["a screenshot", { files }, false, { text: "", files }],
  ["a copied file with its name", { files, converted: "image.png" }, false, { text: "", files }],
  ["a long text", { converted: long }, false, { text: "", files: [], cardText: long }],
  ["a long text, in an edit", { converted: long }, true, { text: long, files: [] }],
])("%s", (_, given, isEditing, paste) => {
  expect(classifyPaste({ files: [], converted: "", ...given }, isEditing)).toEqual(paste);
});
