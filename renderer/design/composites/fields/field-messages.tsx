import { Field } from "@base-ui/react/field";
import type { ReactNode } from "react";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { Text } from "@/renderer/design/foundation/typography/text";
import styles from "./field.module.css";

/** The line under a regular field. An error takes the hint's place, so the field keeps its height. */
export function FieldFooter({ hint, error }: Readonly<{ hint?: ReactNode; error?: string }>) {
  const lastError = useLastDefined(error || undefined);
  const errorLine = (
    <Field.Error match role="alert" className={styles.footer} data-tone="error">
      {lastError}
    </Field.Error>
  );
  if (!hint) return <Reveal open={Boolean(error)}>{errorLine}</Reveal>;
  return error ? errorLine : <Field.Description className={styles.footer}>{hint}</Field.Description>;
}

/** The error under a large field. */
export function FieldMessage({ message }: Readonly<{ message?: string }>) {
  const lastMessage = useLastDefined(message || undefined);
  return (
    <Reveal open={Boolean(message)}>
      <Field.Error match role="alert" className={styles.message} render={<Text tone="validation" />}>
        {lastMessage}
      </Field.Error>
    </Reveal>
  );
}
