import { type ReactNode, useLayoutEffect, useRef } from "react";
import { useComposer, useComposerState } from "@/renderer/composer/composer-context";
import { mentionedRanges } from "@/renderer/transcript/mentions/mention-grammar";
import styles from "./composer-field.module.css";
import type { TextRange } from "./field-control";

type Props = Readonly<{ dir: "ltr" | "rtl" | undefined }>;

/** A text area has one colour. While its text mentions somebody, this copy lies over it and gives the ink. */
export function MentionOverlay({ dir }: Props) {
  const people = useComposerState(({ mentionable }) => mentionable);
  const text = useComposerState(({ text }) => (people.length > 0 && text.includes("@") ? text : ""));
  const ranges = text ? mentionedRanges(text, people) : [];
  return ranges.length > 0 && <Ink dir={dir} text={text} ranges={ranges} />;
}

function Ink({ dir, text, ranges }: Props & Readonly<{ text: string; ranges: readonly TextRange[] }>) {
  const { meta } = useComposer();
  const ref = useRef<HTMLDivElement>(null);

  useLayoutEffect(() => {
    const [overlay, field] = [ref.current, meta.field.current];
    if (!overlay || !field) return;
    const follow = () => {
      overlay.scrollTop = field.scrollTop;
    };
    follow();
    field.addEventListener("scroll", follow);
    return () => field.removeEventListener("scroll", follow);
  }, [meta]);

  const pieces: ReactNode[] = [];
  let done = 0;
  for (const { start, end } of ranges) {
    pieces.push(text.slice(done, start), <span key={pieces.length}>{text.slice(start, end)}</span>);
    done = end;
  }
  return (
    <div ref={ref} aria-hidden dir={dir} className={styles.overlay}>
      {pieces}
      {/* A text area gives an empty last line its height, a block only one with something on it. */}
      {text.endsWith("\n") ? `${text.slice(done)}\u200b` : text.slice(done)}
    </div>
  );
}
