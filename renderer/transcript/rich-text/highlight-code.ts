import type { RootContent } from "hast";
import { common, createLowlight } from "lowlight";

export type TokenKind = keyof typeof HIGHLIGHT_TOKEN_KINDS;
export type CodeToken = Readonly<{ text: string; kind: TokenKind | undefined }>;

/** The code in coloured pieces, or nothing for a language that isn't known. */
export function highlightCode(code: string, language: string): CodeToken[] | undefined {
  if (!highlighter.registered(language)) return undefined;
  const tokens: CodeToken[] = [];
  addTokens(tokens, highlighter.highlight(language, code, { prefix: "" }).children);
  return tokens;
}

const highlighter = createLowlight(common);

const HIGHLIGHT_TOKEN_KINDS = {
  keyword: ["keyword", "selector-tag", "name", "deletion"],
  string: ["string", "regexp", "addition"],
  title: ["title", "section", "selector-id", "selector-class"],
  value: ["number", "literal", "symbol", "built_in", "type", "attr", "attribute", "meta", "bullet"],
  comment: ["comment", "quote", "doctag"],
};

const KIND_OF_SCOPE = new Map(
  Object.entries(HIGHLIGHT_TOKEN_KINDS).flatMap(([kind, scopes]) =>
    scopes.map((scope) => [scope, kind as TokenKind]),
  ),
);

/**
 * Neighbours of one colour are one piece, and all go into one list: comments in comments nest by the thousand, and a list
 * for each level, or an element for each piece, would hold up the page.
 */
function addTokens(tokens: CodeToken[], nodes: readonly RootContent[], kind?: TokenKind): void {
  for (const node of nodes) {
    if (node.type === "text") {
      const before = tokens.at(-1)?.kind === kind ? tokens.pop() : undefined;
      tokens.push({ text: (before?.text ?? "") + node.value, kind });
    } else if (node.type === "element") {
      const { className } = node.properties;
      const scope = String(Array.isArray(className) ? className[0] : "");
      addTokens(tokens, node.children, KIND_OF_SCOPE.get(scope) ?? kind);
    }
  }
}
