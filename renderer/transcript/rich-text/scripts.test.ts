/*
 * Runs one sample of each script through three separate readers: the markdown parser, the search
 * key for names and the digit reader. The messages put emphasis and addresses right beside letters
 * and punctuation of the script, where rules made for spaced Latin text would misjudge where they
 * end. The name pairs and digits are independent of the message and only share its entry, so a new
 * script needs all four fields.
 */
import type { Nodes } from "mdast";
import { expect, test } from "vitest";
import { digitsIn } from "@/renderer/platform/localization/plain-digits";
import { searchKey } from "@/renderer/platform/localization/search-key";
import { markdownNodeText } from "./markdown-node-text";
import { parseMarkdown } from "./parse-markdown";

/** A message with what of it is a link or strong, a name with what may be typed for it, and a number. */
const SCRIPTS = {
  Chinese: {
    text: "**注意(新)**的价格：https://a.example/价格。谢谢",
    marked: ["注意(新)", "https://a.example/价格"],
    name: ["王小明", "小明"],
    digits: "１２３",
  },
  Japanese: {
    text: "**50%**です（https://例え.テスト/東京）",
    marked: ["50%", "https://例え.テスト/東京"],
    name: ["ﾊﾅ", "ハナ"],
    digits: "１２３",
  },
  Korean: {
    text: "**서울(Seoul)**은 https://a.example에서 봐요",
    marked: ["서울(Seoul)", "https://a.example"],
    name: ["김민", "김ㅁ"],
    digits: "123",
  },
  Arabic: {
    text: 'و**"مهم"** https://a.example/صفحة، شكرا',
    marked: ['"مهم"', "https://a.example/صفحة"],
    name: ["أحمد", "احمد"],
    digits: "١٢٣",
  },
  Persian: {
    text: "**«مهم»**تر https://a.example/x؟",
    marked: ["«مهم»", "https://a.example/x"],
    name: ["علی", "علي"],
    digits: "۱۲۳",
  },
  Hindi: {
    text: "**(नया)**है https://a.example/x। धन्यवाद",
    marked: ["(नया)", "https://a.example/x"],
    name: ["फ़िरोज़", "फिरोज"],
    digits: "१२३",
  },
  Bengali: {
    text: "**“নতুন”**টি https://a.example/x।",
    marked: ["“নতুন”", "https://a.example/x"],
    name: ["রাহুল", "রাহু"],
    digits: "১২৩",
  },
  Thai: {
    text: "**(ใหม่)**ครับ https://a.example/ก “ดู”",
    marked: ["(ใหม่)", "https://a.example/ก"],
    name: ["สมชาย", "สมช"],
    digits: "๑๒๓",
  },
  Cyrillic: {
    text: "**Важно:** https://пример.рф/новости, да",
    marked: ["Важно:", "https://пример.рф/новости"],
    name: ["АЛЁНА", "алена"],
    digits: "123",
  },
  Greek: {
    text: "**Νέο!** https://a.example/νέα;",
    marked: ["Νέο!", "https://a.example/νέα"],
    name: ["Κώστας", "ΚΩΣ"],
    digits: "123",
  },
  Latin: {
    text: "**Mới!** https://a.example/phở.",
    marked: ["Mới!", "https://a.example/phở"],
    name: ["Đặng Łucja", "dang lucja"],
    digits: "123",
  },
};

test.each(Object.entries(SCRIPTS))("%s is read as it is written", (_, { text, marked, name, digits }) => {
  const { root } = parseMarkdown(text);
  // Both the kind of mark and its extent count: in the Korean sample the address must stop before
  // "에서", though no space parts them, and in the Chinese one before "。".
  expect(markedIn(root)).toEqual(marked);
  // Nothing but the stars may vanish, so a bare address has to show just as it was typed.
  expect(markdownNodeText(root)).toBe(text.replaceAll("**", ""));
  const [whole = "", typed = ""] = name;
  // The typed key may match anywhere in the name, as "小明" does in "王小明", and a half-typed syllable
  // counts too: "김ㅁ" has to be found in "김민".
  expect(searchKey(whole)).toContain(searchKey(typed));
  // The brackets must drop out and the digits become ASCII, so "(१२३)" gives "123".
  expect(digitsIn(`(${digits})`)).toBe("123");
});

/**
 * Goes through the tree in reading order, so `marked` must list its pieces in that order. It
 * doesn't look inside a link or strong node: an address within bold text would appear only as part
 * of that text.
 */
function markedIn(node: Nodes): string[] {
  if (node.type === "link") return [node.url];
  if (node.type === "strong") return [markdownNodeText(node)];
  return "children" in node ? node.children.flatMap(markedIn) : [];
}
