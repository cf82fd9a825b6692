/*
 * Lays out the fields of an e-mail that is being edited, between a sender and attachments that are
 * merely shown. It holds no text itself: each field reports its own part, `change` puts that into
 * the current `fields`, and the parent gets the whole set back through `onChange` and passes it in
 * again.
 */
import { useRef } from "react";
import type { EmailDraft } from "@/renderer/chat/model/email-draft";
import { TextArea } from "@/renderer/design/composites/fields/text-area";
import { useRefocusWhenEnabled } from "@/renderer/design/composites/fields/use-refocus-when-enabled";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { AddressField } from "./address-field";
import { EmailAttachments } from "./email-draft-view";
import styles from "./email-edit-form.module.css";
import type { EmailFields } from "./email-fields";

type Props = Readonly<{
  fields: EmailFields;
  onChange(fields: EmailFields): void;
  sender: string;
  attachments: EmailDraft["attachments"];
  /**
   * Hiding a row doesn't empty it. Its recipients stay in `fields` and go along with each change
   * to another part.
   */
  showsCc: boolean;
  showsBcc: boolean;
  disabled: boolean;
}>;

export function EmailEditForm(props: Props) {
  const { fields, onChange, sender, attachments, showsCc, showsBcc, disabled } = props;
  // Parts that weren't touched must remain the same objects. `useEmailEdits` takes a part for
  // typed when it is no longer identical, so after typing the subject “Cake”, just `subject`
  // counts as edited. Copying the rows here would make edits of recipients that nobody has
  // changed.
  const change = (part: Partial<EmailFields>) => onChange({ ...fields, ...part });
  const form = useRef<HTMLDivElement>(null);
  // Takes the element around the whole form, as any of the fields may have had the focus when
  // `disabled` was set.
  useRefocusWhenEnabled(form);
  return (
    <div ref={form} className={styles.form}>
      <div className={styles.row}>
        <span className={styles.label}>{rendererCopy["gmail.review.from"]}</span>
        <span className={styles.sender}>{sender}</span>
      </div>
      <AddressField
        label={rendererCopy["gmail.review.to"]}
        row={fields.to}
        onChange={(to) => change({ to })}
        disabled={disabled}
      />
      {showsCc && (
        <AddressField
          label={rendererCopy["gmail.review.cc"]}
          row={fields.cc}
          onChange={(cc) => change({ cc })}
          disabled={disabled}
        />
      )}
      {showsBcc && (
        <AddressField
          label={rendererCopy["gmail.review.bcc"]}
          row={fields.bcc}
          onChange={(bcc) => change({ bcc })}
          disabled={disabled}
        />
      )}
      <label className={styles.row}>
        <span className={styles.label}>{rendererCopy["gmail.review.subject"]}</span>
        <input
          className={styles.input}
          dir="auto"
          value={fields.subject}
          disabled={disabled}
          onChange={({ currentTarget }) => change({ subject: currentTarget.value })}
        />
      </label>
      <TextArea
        label={rendererCopy["gmail.review.message"]}
        placeholder={rendererCopy["gmail.review.message"]}
        className={styles.body}
        dir="auto"
        value={fields.body}
        disabled={disabled}
        onValueChange={(body) => change({ body })}
      />
      <EmailAttachments attachments={attachments} />
    </div>
  );
}
