import { memo } from "react";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { CheckIcon, CopyActionIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useCopyButton } from "@/renderer/transcript/use-copy-button";
import styles from "./code-block.module.css";
import { sidewaysScrolling } from "./sideways-scrolling";
import { useCodeColours } from "./use-code-colours";

type Props = Readonly<{ code: string; language: string | undefined; isHighlighted: boolean }>;

const MAX_COLOURED_SECTIONS = 16;

export function CodeBlock({ code, language, isHighlighted }: Props) {
  return (
    <div dir="ltr" className={styles.block} data-language={language}>
      <CopyCodeButton code={code} />
      {/* biome-ignore lint/a11y/useSemanticElements: it names the scroller, which is no set of fields */}
      <pre ref={sidewaysScrolling} role="group" aria-label={rendererCopy["chat.text.code"]}>
        <code>
          {sectionsOf(code).map((section, index) => (
            <CodeSection
              // biome-ignore lint/suspicious/noArrayIndexKey: code grows at its end
              key={index}
              code={section}
              language={isHighlighted && index < MAX_COLOURED_SECTIONS ? language : undefined}
            />
          ))}
        </code>
      </pre>
    </div>
  );
}

const SECTION_LENGTH = { least: 3000, most: 6000 };

/**
 * Long code is coloured and laid out a section at a time, so that only the last one costs anything while it grows.
 * A section ends where the highlighter is least likely to be inside something: before a line at the margin that
 * follows an empty one.
 */
function sectionsOf(code: string): string[] {
  const sections: string[] = [];
  let rest = code;
  while (rest.length > SECTION_LENGTH.least) {
    const pause = rest.slice(SECTION_LENGTH.least, SECTION_LENGTH.most).search(/(?<=\n\n)\S/);
    const end = pause >= 0 ? SECTION_LENGTH.least + pause : rest.indexOf("\n", SECTION_LENGTH.most) + 1;
    if (end === 0) break;
    sections.push(rest.slice(0, end));
    rest = rest.slice(end);
  }
  return [...sections, rest];
}

const CodeSection = memo(function CodeSection({ code, language }: Omit<Props, "isHighlighted">) {
  const tokens = useCodeColours(code, language);
  return (
    <span className={styles.section}>
      {tokens.map(({ text, kind }, index) =>
        kind ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: code grows at its end
          <span key={index} data-token={kind}>
            {text}
          </span>
        ) : (
          text
        ),
      )}
    </span>
  );
});

function CopyCodeButton({ code }: Pick<Props, "code">) {
  const track = useTrackAction();
  const { isCopied, label, copy, resetProps } = useCopyButton(code);
  return (
    <IconButton
      size="compact"
      label={label}
      className={styles.copy}
      onClick={track("message_code_copy", () => code && copy())}
      {...resetProps}
    >
      {isCopied ? <CheckIcon size={14} /> : <CopyActionIcon size={14} />}
    </IconButton>
  );
}
