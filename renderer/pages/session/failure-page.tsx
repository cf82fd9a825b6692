/*
 * Lays out a failed start as one column: the mark, the message in the form of a validation
 * message, and the actions passed as children. The analytics screen has the same name whatever the
 * message, so that name doesn't tell one failure from another.
 */
import type { ReactNode } from "react";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { VeskMark } from "@/renderer/design/foundation/brand/product-marks";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import styles from "./failure-page.module.css";
import { SessionPage } from "./session-page";

/** Says why the start didn't get through, above what the person can do about it. */
export function FailurePage({ message, children }: Readonly<{ message: string; children: ReactNode }>) {
  return (
    <AnalyticsScreen name="Warmup">
      <SessionPage>
        <Stack align="center">
          <VeskMark height={44} />
        </Stack>
        <ValidationMessage className={styles.message}>{message}</ValidationMessage>
        <Stack gap="sm" className={styles.actions}>
          {children}
        </Stack>
      </SessionPage>
    </AnalyticsScreen>
  );
}
