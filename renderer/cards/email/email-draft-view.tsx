/*
 * Shows an e-mail for reading: subject, people, text and attachments, all straight from the draft
 * and without state. The list of attachments stands on its own, because the edit form shows it
 * too.
 */
import type { EmailDraft } from "@/renderer/chat/model/email-draft";
import { FileIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./email-draft-view.module.css";

export function EmailDraftView({ draft }: Readonly<{ draft: EmailDraft }>) {
  const { from, to, cc, bcc, subject, body, attachments } = draft;
  // An empty list joins to an empty string, which the filter drops together with its label. With
  // `to` holding Maya and Theo and nobody in `cc`, there is a row “Maya, Theo” and none for
  // copies. The labels serve as keys below, so they have to differ from one another.
  const rows = [
    [rendererCopy["gmail.review.from"], from],
    [rendererCopy["gmail.review.to"], to.join(", ")],
    [rendererCopy["gmail.review.cc"], cc.join(", ")],
    [rendererCopy["gmail.review.bcc"], bcc.join(", ")],
  ].filter(([, value]) => value);
  return (
    <article className={styles.email}>
      <h3 className={styles.subject} dir="auto">
        {subject || rendererCopy["chat.email.no_subject"]}
      </h3>
      <dl className={styles.rows}>
        {rows.map(([label, value]) => (
          <div key={label} className={styles.row}>
            <dt>{label}</dt>
            <dd>
              <bdi>{value}</bdi>
            </dd>
          </div>
        ))}
      </dl>
      <div className={styles.body} dir="auto">
        {body}
      </div>
      <EmailAttachments attachments={attachments} />
    </article>
  );
}

export function EmailAttachments({ attachments }: Pick<EmailDraft, "attachments">) {
  // Without files the section goes entirely, so that no heading stands over an empty list.
  if (attachments.length === 0) return null;
  return (
    <section className={styles.attachments}>
      <h3 className={styles.heading}>{rendererCopy["chat.email.attachments"]}</h3>
      <ul className={styles.files}>
        {attachments.map(({ name }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: Two files may have one name, and the list never changes.
          <li key={index} className={styles.file}>
            <FileIcon size={16} />
            <span dir="auto">{name}</span>
          </li>
        ))}
      </ul>
    </section>
  );
}
