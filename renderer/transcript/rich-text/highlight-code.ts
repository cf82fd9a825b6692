import type { RootContent } from "hast";
import { common, createLowlight } from "lowlight";

export type TokenKind = keyof typeof HIGHLIGHT_TOKEN_KINDS;
export type CodeToken = Readonly<{ text: string; kind: TokenKind | undefined }>;

/** The code in coloured pieces, or nothing for a language that isn't known. */
export function highlightCode(code: string, language: string): CodeToken[] | undefined {
  if (!highlighter.registered(language)) return undefined;
  return highlighter.highlight(language, code, { prefix: "" }).children.flatMap((node) => tokensOf(node));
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

function tokensOf(node: RootContent, outer?: TokenKind): CodeToken[] {
  if (node.type === "text") return [{ text: node.value, kind: outer }];
  if (node.type !== "element") return [];
  const { className } = node.properties;
  const kind = KIND_OF_SCOPE.get(String(Array.isArray(className) ? className[0] : "")) ?? outer;
  return node.children.flatMap((child) => tokensOf(child, kind));
}
