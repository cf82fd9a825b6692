import type { PhoneCallLine, PhoneCallRecord } from "@/renderer/chat/model/call-records";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./phone-call.module.css";

/** By attempt, since lines of an earlier one may come late. */
export function PhoneCallTranscript({ call: { title, lines } }: Readonly<{ call: PhoneCallRecord }>) {
  if (lines.length === 0) {
    return <p className={styles.empty}>{rendererCopy["chat.phone_call.transcript_empty"]}</p>;
  }
  const attempts = [...Map.groupBy(lines, ({ attempt }) => attempt)].sort(([a], [b]) => a - b);
  return attempts.map(([attempt, ofAttempt]) => (
    <section key={attempt} className={styles.attempt}>
      {attempts.length > 1 && <h3>{rendererCopy["chat.phone_call.attempt"]({ number: attempt })}</h3>}
      <ol className={styles.lines}>
        {ofAttempt.map((line) => (
          <TranscriptLine key={line.id} line={line} title={title} />
        ))}
      </ol>
    </section>
  ));
}

function TranscriptLine({
  line: { speaker, text, isFinal },
  title,
}: Readonly<{ line: PhoneCallLine; title: string }>) {
  return (
    <li className={styles.line} data-tentative={!isFinal || undefined}>
      <span className={styles.speaker} dir="auto">
        {speaker === "vesk" ? rendererCopy["chat.agent.name"] : title}
      </span>
      <span dir="auto">{text.trim()}</span>
    </li>
  );
}
