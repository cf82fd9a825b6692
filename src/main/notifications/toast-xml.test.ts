/*
 * Checks that what toastXml writes survives a strict reading, and which arguments readToastRoute
 * accepts. The small parser at the end turns XML back into nested arrays of name, attributes and
 * content and throws on what it can't read, so one comparison covers structure, escaping and
 * order. Text goes in raw from one list and must come out as the entry at the same index of the
 * other.
 */
import { expect, test } from "vitest";
import { readToastRoute, toastXml } from "./toast-xml";

const HOSTILE = [
  `"/><audio src="x"/><text>&amp;]]></text><!--`,
  "form\ffeed \u0000\u001b[0m \uffff\ufffe end",
  "half an emoji \ud83d, a whole one 🎉",
  "it's &#60; <b>bold</b> & 'quoted'",
];
/**
 * The form feed, null, escape and two noncharacters vanish, which leaves two spaces before "end".
 * Half a surrogate pair becomes U+FFFD. The first and last texts come back whole: &#60; in the
 * last is written as &#38;#60; and read once, to &#60; again.
 */
const CLEAN = [HOSTILE[0], "formfeed [0m  end", "half an emoji \ufffd, a whole one 🎉", HOSTILE[3]];

test("a toast says what its message says, whatever characters that has", () => {
  for (const [index, text] of HOSTILE.entries()) {
    const clean = CLEAN[index];
    const toast = parse(
      toastXml(
        {
          ...{ id: "m1", groupId: "lisbon", groupTitle: text, title: "Lisbon", subtitle: text, body: text },
          ...{ silent: true, hasReply: true, replyPlaceholder: text, replyLabel: text },
          actions: [{ type: "button", text }],
        },
        "account",
        "file:///pictures/one.png",
      ),
    );
    const route = "v=1&account=account&thread=lisbon&tag=m1";
    // Body and header carry action 1, the button further down 0.
    const open = `type=action&action=1&${route}`;
    const foreground = { activationType: "foreground", content: clean };
    expect(toast).toEqual([
      "toast",
      { launch: open },
      ["header", { id: "lisbon", title: clean, arguments: open }],
      [
        "visual",
        {},
        [
          "binding",
          { template: "ToastGeneric" },
          ["text", {}, clean],
          ["text", {}, clean],
          ["image", { placement: "appLogoOverride", src: "file:///pictures/one.png" }],
        ],
      ],
      [
        "actions",
        {},
        ["input", { id: "reply", type: "text", placeHolderContent: clean }],
        ["action", { ...foreground, arguments: `type=reply&action=&${route}`, "hint-inputId": "reply" }],
        ["action", { ...foreground, arguments: `type=action&action=0&${route}` }],
      ],
      ["audio", { silent: "true" }],
    ]);
  }
});

test("a plain toast has neither header, picture, controls nor silence", () => {
  const options = {
    id: "w1",
    groupId: "workspace-studio",
    title: "Studio",
    body: "",
    silent: false,
    hasReply: false,
  };
  // Skips the element's name and its launch attribute. The empty body still yields a text element,
  // without a content node since nothing stands between its tags.
  const [, , ...parts] = parse(toastXml(options, "account"));
  expect(parts).toEqual([
    ["visual", {}, ["binding", { template: "ToastGeneric" }, ["text", {}, "Studio"], ["text", {}]]],
  ]);
});

// The long tag has 301 characters, one more than a name may have.
test.each<[string, toastArguments: string, isOurs: boolean]>([
  ["a toast's own", "type=action&action=1&v=1&account=a&thread=lisbon&tag=m1", true],
  ["another version's", "v=2&account=a&thread=lisbon&tag=m1", false],
  ["those without an account", "v=1&thread=lisbon&tag=m1", false],
  ["too long ones", `v=1&account=a&thread=lisbon&tag=${"m".repeat(301)}`, false],
  ["the runtime's own", "type=click&tag=m1", false],
])("of arguments, %s are recognized", (_case, toastArguments, isOurs) => {
  expect(readToastRoute(toastArguments) !== undefined).toBe(isOurs);
});

type Node = string | Element;
type Element = [name: string, attributes: Record<string, string>, ...content: Node[]];

/**
 * Sticky, so a match has to begin exactly where the last one ended and no stray character is
 * skipped. A self-closing tag fits no branch and is refused.
 */
const TAG = /<([\w-]+)((?: [\w-]+="[^<"]*")*)>|<\/([\w-]+)>|[^<]+/y;

/** Refuses everything that XML doesn't allow, and what a toast has no need of: comments, declarations, named references. */
function parse(xml: string): Element {
  const document: Element = ["document", {}];
  const open = [document];
  for (TAG.lastIndex = 0; TAG.lastIndex < xml.length; ) {
    const start = TAG.lastIndex;
    const [text, name, attributes = "", closed] = TAG.exec(xml) ?? [];
    if (text === undefined) throw new Error(`Not well formed: ${xml.slice(start)}`);
    const parent = open.at(-1);
    if (closed) {
      if (open.pop()?.[0] !== closed) throw new Error(`${closed} ends, but isn't open`);
    } else if (name) {
      const pairs = [...attributes.matchAll(/([\w-]+)="([^"]*)"/g)].map(([, key = "", value = ""]) => [
        key,
        read(value),
      ]);
      const element: Element = [name, Object.fromEntries(pairs)];
      // Object.fromEntries keeps one value per key, so two attributes of one name leave fewer keys
      // than pairs.
      if (Object.keys(element[1]).length !== pairs.length) throw new Error(`${name} repeats an attribute`);
      parent?.push(element);
      open.push(element);
    } else parent?.push(read(text));
  }
  const [, , root, ...others] = document;
  // Only the outer document may still be open. Text beside the root would make root a string or
  // add to others.
  if (open.length !== 1 || typeof root !== "object" || others.length > 0)
    throw new Error("Not one whole element");
  return root;
}

function read(text: string): string {
  if (!text.isWellFormed() || /[^\t\n\r\u{20}-\u{FFFD}\u{10000}-\u{10FFFF}]/u.test(text)) {
    throw new Error("A character that XML forbids");
  }
  // Just decimal references pass: &#38; does, &amp; throws.
  if (/&(?!#\d+;)/.test(text)) throw new Error("An ampersand that begins no reference");
  return text.replace(/&#(\d+);/g, (_reference, code) => String.fromCodePoint(Number(code)));
}
