/*
 * Folds the answered message behind a line with its sender and subject, and reshapes it into a
 * draft so that `EmailDraftView` can draw it.
 */
import { Disclosure } from "@/renderer/cards/kit/disclosure";
import { ToolCardText } from "@/renderer/cards/kit/tool-card-text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { EmailDraftView } from "./email-draft-view";
import type { OriginalEmail } from "./email-request";
import styles from "./email-review-card.module.css";

/** The message that an e-mail answers, for whoever wants to read it again. */
export function RepliedMessage({ message }: Readonly<{ message: OriginalEmail }>) {
  // Missing texts become empty, and the summary drops empty parts so that no separator stands
  // alone. An empty `body` falls back to `snippet` too. `to` and `cc` are single strings here:
  // each becomes a list of one and is never split.
  const { sender = "", subject = "", to, cc, body, snippet = "" } = message;
  return (
    <Disclosure
      summary={
        <span className={styles.original}>
          <span>{rendererCopy["gmail.review.original"]}</span>
          <ToolCardText lines={1} ownDirection>
            {[sender, subject].filter(Boolean).join(" · ")}
          </ToolCardText>
        </span>
      }
    >
      <div className={styles.quoted}>
        <EmailDraftView
          draft={{
            from: sender,
            to: to ? [to] : [],
            cc: cc ? [cc] : [],
            bcc: [],
            subject,
            body: body || snippet,
            attachments: [],
          }}
        />
      </div>
    </Disclosure>
  );
}
