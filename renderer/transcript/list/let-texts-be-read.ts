import { ARRIVAL_STYLES } from "@/renderer/design/foundation/styles/style-sets";

const AGREEING = `.${ARRIVAL_STYLES.read}`;
/** As the style has it. */
const READING_MS = 1000;

/**
 * What agrees to a new text takes no press until that could be read. The text has also moved the others, and a hand on its way
 * to one of them would press the next: so they wait with it. Returns the end of it.
 */
export function letTextsBeRead(list: HTMLElement): () => void {
  const listening = new AbortController();
  const wait = ({ target }: AnimationEvent) => {
    if (!(target as Element).matches(AGREEING)) return;
    for (const each of list.querySelectorAll(AGREEING))
      each.animate({ pointerEvents: ["none", "none"] }, READING_MS);
  };
  list.addEventListener("animationstart", wait, { signal: listening.signal });
  return () => listening.abort();
}
