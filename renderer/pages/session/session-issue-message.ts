import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { SessionIssue } from "@/renderer/platform/session/session-snapshot";

const KEYS = {
  unavailable: "app.session.unavailable",
  auth: "app.session.auth_failed",
  profile: "app.session.profile_failed",
  storage: "app.session.storage_failed",
  services: "app.session.services_failed",
  teardown: "app.session.teardown_failed",
  "sign-out": "app.session.sign_out_failed",
  "secure-storage": "app.session.secure_storage_failed",
  outdated: "app.session.outdated",
} as const satisfies Record<SessionIssue, string>;

export function sessionIssueMessage(issue: SessionIssue): string {
  return rendererCopy[KEYS[issue]];
}

/** These need the main window, which offers more than another try. */
const WITHOUT_RETRY: readonly SessionIssue[] = ["unavailable", "secure-storage", "outdated"];

/** Whether a small window of its own offers another try. */
export const canRetrySession = (issue: SessionIssue) => !WITHOUT_RETRY.includes(issue);
