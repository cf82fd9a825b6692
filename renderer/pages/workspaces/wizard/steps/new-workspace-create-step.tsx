import { useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { runTransition } from "@/renderer/design/foundation/motion/run-transition";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { NewWorkspaceEmailStep } from "./new-workspace-email-step";
import { NewWorkspaceNameForm } from "./new-workspace-name-form";

type Props = Readonly<{
  session: AccountSession;
  emails: readonly string[];
  workspace: Workspace | undefined;
  /** The workspace exists, though its picture may still be on the way. */
  onCreated(workspace: Workspace): void;
  onDone(workspace: Workspace): void;
}>;

/** Asks for a work address, then for a name and a picture. */
export function NewWorkspaceCreateStep({ emails, ...form }: Props) {
  const [email, setEmail] = useState<string>();
  return email === undefined ? (
    <NewWorkspaceEmailStep emails={emails} onDone={(chosen) => runTransition(() => setEmail(chosen))} />
  ) : (
    <NewWorkspaceNameForm {...form} initialEmail={email} />
  );
}
