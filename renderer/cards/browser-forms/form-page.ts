import type { Terms } from "@/renderer/cards/kit/use-read-terms";
import { oncePer } from "@/renderer/platform/state/once-per";
import type { BrowserFormSnapshot } from "./browser-forms-api";

/** What a person can see of a form's page, without what they enter there. */
export function termsOf(page: BrowserFormSnapshot): Terms {
  return [page.title, page.pageHost, read(page).words];
}

/** What has become of a page. A countdown may have gone on in whatever counts as the same. */
export function comparePages(before: BrowserFormSnapshot, now: BrowserFormSnapshot) {
  const passedS = (now.readAt - before.readAt) / 1000;
  const [was, is] = [read(before).controls, read(now).controls];
  /** The next page may mean another field by the same binding. */
  const isSameControl = (binding: string) =>
    before.pageHost === now.pageHost && isSameText(was.get(binding), is.get(binding), passedS);
  const bindings = [...was.keys(), ...is.keys()];
  const latest = termsOf(now);
  const isSame =
    bindings.every(isSameControl) &&
    termsOf(before).every((text, at) => isSameText(text, latest[at], passedS));
  const hasSameBindings = bindings.every((binding) => was.has(binding) && is.has(binding));
  return { isSame, isSameControl, hasSameBindings };
}

/** Large pages take long, and each is asked for many times. */
const read = /* @__PURE__ */ oncePer(parse);

function parse({ html }: BrowserFormSnapshot) {
  const { body } = new DOMParser().parseFromString(html, "text/html");
  const unseen = "style, script, noscript, template, [hidden], [type=hidden]";
  for (const element of body.querySelectorAll(unseen)) element.remove();
  for (const entry of body.querySelectorAll("textarea:not([readonly])")) entry.textContent = "";
  const controls = new Map<string, string>();
  for (const { dataset } of body.querySelectorAll<HTMLElement>("[data-action]"))
    controls.set(dataset.action ?? "", "");
  for (const field of body.querySelectorAll<HTMLInputElement>("[data-bind]")) {
    const labels = Array.from(field.labels ?? [], ({ textContent }) => textContent.trim());
    controls.set(
      field.dataset.bind ?? "",
      [field.type, field.ariaLabel, field.placeholder, ...labels].join("\n"),
    );
  }
  for (const element of body.querySelectorAll("input, [aria-label], [placeholder]")) {
    const shown = [
      "aria-label",
      "placeholder",
      element.matches("[data-bind]:not([readonly])") ? "" : "value",
    ];
    element.before(...shown.map((name) => element.getAttribute(name) ?? ""));
  }
  const texts = document.createTreeWalker(body, NodeFilter.SHOW_TEXT);
  const words: string[] = [];
  while (texts.nextNode()) words.push(texts.currentNode.nodeValue?.trim() ?? "");
  return { controls, words: words.filter(Boolean).join("\n") };
}

/** The same words, but for clocks, which have gone on by the seconds that have passed, give or take a page's delay. */
function isSameText(before: string | undefined, now: string | undefined, passedS: number): boolean {
  // With what groups its digits, so that a price is one number. Each text of the page is a line.
  const [was = [], is = []] = [before, now].map((text) => text?.split(/(\d+(?:(?:[.,:'’]|[^\S\n])\d+)*)/));
  const isClock = (place: number) => {
    const gone = secondsIn(is[place]) - secondsIn(was[place]);
    return (gone < 0 || is[place]?.includes(":")) && Math.abs(Math.abs(gone) - passedS) <= 2;
  };
  return was.length === is.length && was.every((part, place) => part === is[place] || isClock(place));
}

/** Of “90” or “1:30”, and not a number for any other text. */
function secondsIn(text = ""): number {
  if (!/^\d+(:\d\d)*$/.test(text)) return Number.NaN;
  return text.split(":").reduce((seconds, part) => seconds * 60 + Number(part), 0);
}
