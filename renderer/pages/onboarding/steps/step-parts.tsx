// What the steps are made of.
import type { ReactNode } from "react";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { LoadingMark } from "@/renderer/design/foundation/brand/product-marks";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import { Text } from "@/renderer/design/foundation/typography/text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./step-parts.module.css";

/** With another `key` it enters again. */
export function StepHeading({ title, children }: Readonly<{ title: ReactNode; children: ReactNode }>) {
  // `key` is React's own and never reaches the props. A new one, as when the passkey step goes
  // from "ready" to "added", makes React build the elements anew instead of updating them.
  return (
    <Stack gap="sm" align="center" className={styles.heading}>
      <Heading>{title}</Heading>
      <Text>{children}</Text>
    </Stack>
  );
}

/**
 * Shown by the phone step while its flow loads and by the passkey step where `passkeys` is
 * missing.
 */
export function StepLoading() {
  return (
    <CenterBox>
      <LoadingMark height={32} label={rendererCopy["app.session.loading"]} delayed />
    </CenterBox>
  );
}
