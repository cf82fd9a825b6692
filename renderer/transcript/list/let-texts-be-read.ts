import { ARRIVAL_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import type { RowGeometry } from "./row-geometry";

const AGREEING = `.${ARRIVAL_STYLES.read}`;
/** As the style has it. */
const READING_MS = 1000;

/** The cards that could be read, as the service has them, and the elements in which they stood. */
const read = new WeakSet<object>();

/**
 * What agrees to a new text takes no press until that could be read. The text has also moved the others, and a hand on its way
 * to one of them would press the next: so they wait with it. A card that is only drawn anew, since somebody has scrolled or come
 * back to it, is no new text. Returns the end of it.
 */
export function letTextsBeRead(list: HTMLElement, { rows }: Pick<RowGeometry, "rows">): () => void {
  const listening = new AbortController();
  const options = { signal: listening.signal };
  const wait = ({ target }: AnimationEvent) => {
    const button = target as Element;
    if (!button.matches(AGREEING)) return;
    const { element, card } = cardAround(button);
    if (card && read.has(card) && !read.has(element)) {
      for (const each of button.getAnimations()) if (each instanceof CSSAnimation) each.finish();
      return;
    }
    for (const each of list.querySelectorAll(AGREEING))
      each.animate({ pointerEvents: ["none", "none"] }, READING_MS);
  };
  const noteRead = ({ target }: AnimationEvent) => {
    const button = target as Element;
    if (!button.matches(AGREEING)) return;
    const { element, card } = cardAround(button);
    if (card) read.add(card).add(element);
  };
  list.addEventListener("animationstart", wait, options);
  list.addEventListener("animationend", noteRead, options);
  return () => listening.abort();

  function cardAround(button: Element) {
    const element = button.closest<HTMLElement>("[data-row-key]") ?? list;
    const row = rows().find(({ key }) => key === element.dataset.rowKey);
    return { element, card: row?.kind === "tool" && (row.invocation.result ?? row.invocation.use) };
  }
}
