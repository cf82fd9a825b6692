import { lazy, Suspense } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { useHasBeenTrue } from "@/renderer/design/foundation/hooks/use-has-been-true";
import { SignOutDialog } from "@/renderer/pages/entry/sign-out-dialog";
import type { ShellDialogs } from "./use-shell-dialogs";

const ArchivedChatsDialog = lazy(async () => ({
  default: (await import("@/renderer/pages/threads/archived/archived-chats-dialog")).ArchivedChatsDialog,
}));

type Props = Readonly<{
  dialogs: ShellDialogs;
  session: AccountSession;
  onOpenThread(threadId: string): void;
}>;

export function ShellDialogHost({ dialogs, session, onOpenThread }: Props) {
  const { settings, setSettings, signOutQuestion } = dialogs;
  const hasOpenedSettings = useHasBeenTrue(settings.open);
  return (
    <>
      {hasOpenedSettings && (
        <Suspense>
          <ArchivedChatsDialog
            session={session}
            open={settings.open}
            onOpenChange={(open) => setSettings({ ...settings, open })}
            onOpenThread={onOpenThread}
          />
        </Suspense>
      )}
      <SignOutDialog {...signOutQuestion} />
    </>
  );
}
