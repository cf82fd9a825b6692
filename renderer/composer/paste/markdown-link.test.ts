/*
 * Checks that labels full of markdown signs survive markdownLink and parseMarkdown unchanged,
 * backslashes included.
 */
import { expect, test } from "vitest";
import { copiedText } from "@/renderer/transcript/rich-text/copied-markdown";
import { parseMarkdown } from "@/renderer/transcript/rich-text/parse-markdown";
import { markdownLink } from "./markdown-link";

test.each([
  "12*8*3",
  "__main__.py",
  "C:\\new\\_old",
  "\\\\server\\share",
  "a \\ b",
  "\\(x\\)",
  "f(x)[0]",
  "<tag>",
])("a link that is pasted as %s is read as that", (label) => {
  // Words on both sides show that the link ends where it should, despite the brackets in its
  // address.
  const { root } = parseMarkdown(`See ${markdownLink(label, "https://a.example/x_(y)")} too`);
  expect(copiedText(root)).toBe(`See ${label} too`);
});
