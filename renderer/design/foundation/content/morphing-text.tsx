import { useOnDemand } from "@/renderer/design/foundation/on-demand/use-on-demand";
import { onDemand } from "@/renderer/platform/on-demand";

const morphingLetters = onDemand(() => import("./morphing-letters"));

/** Text whose letters move to their new places when it changes. It is plain until their code has loaded. */
export function MorphingText({ children: text }: Readonly<{ children: string }>) {
  const loaded = useOnDemand(morphingLetters);
  return loaded ? <loaded.MorphingLetters>{text}</loaded.MorphingLetters> : text;
}
