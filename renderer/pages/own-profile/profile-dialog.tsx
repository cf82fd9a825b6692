/*
 * Shows the signed-in person's profile in a dialog, with a page for editing the name, username or
 * bio and a sheet for the profile's code. `ProfileDialog` connects the session's store, and
 * `ProfileEditorDialog` works from plain props and keeps which page or sheet is open. Each opening
 * refreshes the store, and what it then holds comes back through `useStore`.
 */
import { type ReactNode, useEffect, useRef, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { AccountSession } from "@/renderer/account/account-session";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { NavPage } from "@/renderer/design/composites/dialogs/nav-page";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { ProfileQrSheet } from "@/renderer/pages/new-chat/qr/profile-qr-sheet";
import type { ProfileStore } from "@/renderer/platform/account/profile-store";
import type { UserProfile } from "@/renderer/platform/account/user-profile";
import type { HostSharing } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStore } from "@/renderer/platform/state/use-store";
import { ProfileHandleEditor } from "./profile-handle-editor";
import { type EditingTarget, ProfilePage } from "./profile-page";
import { ProfileBioEditor, ProfileNameEditor } from "./profile-text-editors";

const log = createLogger("profile");

type DialogProps = Readonly<{
  open: boolean;
  onOpenChange(open: boolean): void;
  /** Whether the person is offered to invite others. */
  showInvites: boolean;
  share: HostSharing["shareText"];
}>;

type Props = DialogProps & Readonly<{ session: Pick<AccountSession, "users"> }>;

/** The signed-in person's own profile, where they change it. */
export function ProfileDialog({ session: { users }, ...dialog }: Props) {
  useFreshProfile(users, dialog.open);
  // The store's methods are handed on without the store, so they must not rely on being called as
  // `users.saveProfile()`.
  return (
    <ProfileEditorDialog
      {...dialog}
      profile={useStore(users)}
      save={users.saveProfile}
      checkUsername={users.checkUsername}
      uploadPhoto={users.uploadPhoto}
    />
  );
}

function useFreshProfile(users: ProfileStore, open: boolean): void {
  // Runs again when the dialog opens or the store is another one. Closing or unmounting aborts the
  // read in progress.
  useEffect(() => {
    if (!open) return;
    const reading = new AbortController();
    users.refresh(reading.signal).catch((error: unknown) => {
      // An abort is expected here and not logged. Any other failure only leaves a warning, and the
      // dialog goes on showing the profile it has.
      if (!reading.signal.aborted) log.warning("Could not refresh the profile", { error });
    });
    return () => reading.abort();
  }, [users, open]);
}

type EditorProps = Readonly<{
  profile: UserProfile;
  save: ProfileStore["saveProfile"];
  checkUsername: ProfileStore["checkUsername"];
}>;

export function ProfileEditorDialog({
  open,
  onOpenChange,
  showInvites,
  share,
  uploadPhoto,
  ...editor
}: DialogProps & EditorProps & Pick<ProfileStore, "uploadPhoto">) {
  const page = useRef<HTMLDivElement>(null);
  // `undefined` while no editor is open. A target both opens the editor page and chooses what it
  // shows.
  const [editing, setEditing] = useState<EditingTarget>();
  const [codeOpen, setCodeOpen] = useState(false);

  // Resets the page and the sheet before the parent hears of the closing, so the next opening
  // starts at the profile itself.
  function change(opens: boolean) {
    if (!opens) {
      setEditing(undefined);
      setCodeOpen(false);
    }
    onOpenChange(opens);
  }

  // The code sheet needs `open` as well as `codeOpen`, so it cannot stay up after the dialog when
  // the parent closes that without going through `change`.
  return (
    <Dialog
      size="compact"
      title={rendererCopy["settings.profile.title"]}
      open={open}
      onOpenChange={change}
      initialFocus={page}
    >
      <AnalyticsScreen name="Profile">
        <ProfilePage
          profile={editor.profile}
          uploadPhoto={uploadPhoto}
          page={page}
          onEdit={setEditing}
          onShowCode={() => setCodeOpen(true)}
          showInvites={showInvites}
        />
      </AnalyticsScreen>
      {editing && <ProfileEditorPage {...editor} target={editing} onDone={() => setEditing(undefined)} />}
      <ProfileQrSheet
        open={open && codeOpen}
        onOpenChange={setCodeOpen}
        person={editor.profile}
        share={share}
      />
    </Dialog>
  );
}

/**
 * Needs an entry for every `EditingTarget`, or looking up the screen's name fails the type check.
 */
const EDITOR_SCREENS = { name: "EditName", username: "EditHandle", bio: "EditBio" } as const;

type PageProps = EditorProps & Readonly<{ target: EditingTarget; onDone(): void }>;

/**
 * `onDone` reaches the editors with the other props and is also what going back calls.
 * `checkUsername` is taken out so that only the username's editor gets it.
 */
function ProfileEditorPage({ target, checkUsername, ...editor }: PageProps) {
  const track = useTrackAction();
  // All three are created on each render, but only the one for `target` is put on the page, so the
  // other two never mount or run their hooks.
  const editors: Readonly<Record<EditingTarget, ReactNode>> = {
    name: <ProfileNameEditor {...editor} />,
    username: <ProfileHandleEditor {...editor} checkUsername={checkUsername} />,
    bio: <ProfileBioEditor {...editor} />,
  };
  return (
    <NavPage onBack={editor.onDone} onDiscard={track("unsaved_discard")}>
      <AnalyticsScreen name={EDITOR_SCREENS[target]}>{editors[target]}</AnalyticsScreen>
    </NavPage>
  );
}
