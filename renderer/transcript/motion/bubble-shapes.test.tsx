import "@/renderer/design/foundation/tokens/tokens.css";
import { expect, test } from "vitest";
import type { LinkPreview } from "@/renderer/chat/model/link-preview";
import { attachment } from "@/renderer/transcript/media/testing/sample-media";
import { attachmentsRow, showRows, textRow } from "@/renderer/transcript/messages/testing/show-rows";
import { bubbleShapesOf } from "./bubble-shapes";

const link: LinkPreview = {
  url: "https://example.com",
  title: "River loop",
  additionalPreviews: [],
  placement: "below",
  remainingText: "Look",
};
const pictures = ["a.png", "b.png"].map((name) => attachment(name));

test.each([
  ["a bubble, without the face beside it", textRow("Hello"), ["round"]],
  ["a bubble and its link's card", textRow("Look", { linkPreview: link }), ["round", "round"]],
  ["two pictures", attachmentsRow(pictures), ["round", "round"]],
  ["a large emoji", textRow("🎉", { emoji: true }), ["square"]],
  ["a text without a bubble, marks and all", textRow("Use `npm`"), ["square"], true],
])("what bursts: %s", async (_, row, corners, compact = false) => {
  await showRows({ rows: [row], compact });
  const shapes = bubbleShapesOf(document.body, document.documentElement);
  expect(shapes.map(({ radius }) => (radius > 0 ? "round" : "square"))).toEqual(corners);
  for (const { width, height } of shapes) expect(Math.min(width, height)).toBeGreaterThan(15);
});
