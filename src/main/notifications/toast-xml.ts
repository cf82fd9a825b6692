import * as z from "zod/mini";
import type { PostingOptions } from "./notification-center";

/** Which notification of which account a part of a toast belongs to. Windows hands it back when that part is chosen. */
export type ToastRoute = z.infer<typeof routeSchema>;

const nameSchema = z.string().check(z.regex(/^[\w-]{1,300}$/));
const routeSchema = z.object({
  v: z.literal("1"),
  account: nameSchema,
  thread: nameSchema,
  tag: nameSchema,
  unsent: z.optional(z.string()),
});

/** Arguments that aren't of `toastXml` yield nothing. */
export function readToastRoute(toastArguments: string): ToastRoute | undefined {
  return routeSchema.safeParse(Object.fromEntries(new URLSearchParams(toastArguments))).data;
}

/** The action index of a toast's body and header. Mark as Read, the only button, has 0. */
export const OPEN_ACTION = 1;

/** Writes a toast of an account, with the address of the sender's picture. */
export function toastXml(options: PostingOptions, account: string, icon?: string): string {
  const { id, groupId, groupTitle, title, subtitle, body, silent, hasReply, actions = [] } = options;
  const argumentsFor = (type: "action" | "reply", action: string, more = {}) =>
    new URLSearchParams({ type, action, v: "1", account, thread: groupId, tag: id, ...more }).toString();
  const { unsent } = options;
  const open = argumentsFor("action", String(OPEN_ACTION), unsent === undefined ? {} : { unsent });

  const reply = hasReply && [
    element("input", { id: "reply", type: "text", placeHolderContent: options.replyPlaceholder ?? "" }),
    element("action", {
      activationType: "foreground",
      arguments: argumentsFor("reply", ""),
      content: options.replyLabel ?? "",
      "hint-inputId": "reply",
    }),
  ];
  const buttons = actions.slice(0, 1).map(({ text = "" }) =>
    element("action", {
      activationType: "foreground",
      arguments: argumentsFor("action", "0"),
      content: text,
    }),
  );
  const controls = [...(reply || []), ...buttons];

  return element("toast", { launch: open }, [
    groupTitle !== undefined && element("header", { id: groupId, title: groupTitle, arguments: open }),
    element("visual", {}, [
      element("binding", { template: "ToastGeneric" }, [
        // Windows draws no subtitle. Who wrote comes first, under the header with the chat's name.
        element("text", {}, [escapeXml(subtitle ?? title)]),
        element("text", {}, [escapeXml(body)]),
        icon !== undefined && element("image", { placement: "appLogoOverride", src: icon }),
      ]),
    ]),
    controls.length > 0 && element("actions", {}, controls),
    silent && element("audio", { silent: "true" }),
  ]);
}

function element(
  name: string,
  attributes: Readonly<Record<string, string>>,
  content: readonly (string | false)[] = [],
): string {
  const written = Object.entries(attributes).map(([key, value]) => ` ${key}="${escapeXml(value)}"`);
  return `<${name}${written.join("")}>${content.filter((part) => part !== false).join("")}</${name}>`;
}

/** Not even as a reference may a document have these. */
const FORBIDDEN = /[^\t\n\r\u{20}-\u{FFFD}\u{10000}-\u{10FFFF}]/gu;

function escapeXml(text: string): string {
  return text
    .toWellFormed()
    .replace(FORBIDDEN, "")
    .replace(/[<>&"']/g, (character) => `&#${character.charCodeAt(0)};`);
}
