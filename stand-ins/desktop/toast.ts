/** What the person chose on a notification: its body, its reply button, or another button by its index. */
export type ToastPart = "body" | "reply" | number;

/** What Windows hands back when this part of a toast is chosen. */
export function argumentsOf(toastXml: string, part: ToastPart): string {
  if (part === "body") return read(toastXml, /<toast launch="([^"]*)"/);
  const buttons = [...toastXml.matchAll(/<action [^>]*>/g)].map(([button]) => button);
  const isReply = (button: string) => button.includes(" hint-inputId=");
  const button = part === "reply" ? buttons.find(isReply) : buttons.filter((each) => !isReply(each))[part];
  if (!button) throw new Error(`The toast has no such button: ${toastXml}`);
  return read(button, / arguments="([^"]*)"/);
}

function read(xml: string, attribute: RegExp): string {
  const [, value = ""] = attribute.exec(xml) ?? [];
  return value.replace(/&#(\d+);/g, (_reference, code) => String.fromCodePoint(Number(code)));
}
