/*
 * Turns a name and an optional picture into a workspace with one submit. The order is fixed:
 * create the workspace, report it through onCreated, upload the picture, then call onDone. The
 * workspace prop decides where a retry begins: without it the creation is tried again, with it
 * only the picture is left. The caller therefore has to pass the record from onCreated back in as
 * that prop.
 */
import { useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import {
  useHoldDialogBusy,
  useHoldDialogUnsaved,
} from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { FormStack } from "@/renderer/design/composites/fields/form-stack";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useHasBeenTrue } from "@/renderer/design/foundation/hooks/use-has-been-true";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { OnboardingFooter, OnboardingStepLayout } from "@/renderer/pages/onboarding/frame/onboarding-frame";
import { useWorkspaceChange } from "@/renderer/pages/workspaces/use-workspace-change";
import { clientFor } from "@/renderer/platform/api/client-for";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { readableLine } from "@/renderer/platform/people/person";
import { guessCompanyName } from "@/renderer/platform/workspaces/guess-company-name";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";
import { createWorkspaceOnce } from "./create-workspace-once";
import { NewWorkspacePictureHeader, useNewWorkspacePicture } from "./new-workspace-picture";

type Props = Readonly<{
  session: Pick<AccountSession, "api">;
  /**
   * Once this is set, the name field is locked and the email field is gone, since submitting no
   * longer sends either.
   */
  workspace: Workspace | undefined;
  initialEmail: string;
  onCreated(workspace: Workspace): void;
  onDone(workspace: Workspace): void;
}>;

export function NewWorkspaceNameForm({ session, workspace, initialEmail, onCreated, onDone }: Props) {
  const workspaces = clientFor(session.api, createWorkspacesApi);
  // Kept in state because the function remembers its last attempt. A new one on each render would
  // forget it, and a retry after a lost answer could make a second workspace.
  const [create] = useState(() => createWorkspaceOnce(workspaces));
  // Fixed on the first render, so it stays comparable with the name while the person edits the
  // name or the email.
  const [guess] = useState(() => workspace?.name ?? guessCompanyName(initialEmail) ?? "");
  const [name, setName] = useState(guess);
  const [email, setEmail] = useState(initialEmail);
  const picture = useNewWorkspacePicture();
  const track = useTrackAction();
  const toasts = useToast();
  const failure =
    rendererCopy[workspace ? "workspace.new.picture_save_failed" : "workspace.new.create_failed"];
  const saving = useWorkspaceChange({
    failure,
    // Without a photo the created record itself goes to onDone. With one, it is the result of the
    // upload.
    async change() {
      const created = workspace ?? (await createNamed());
      const { photo } = picture;
      return photo ? workspaces.uploadImage(created.id, photo) : created;
    },
    onSuccess: onDone,
  });
  const isSaving = saving.isPending;
  const hasFailed = useHasBeenTrue(saving.isError);
  useHoldDialogBusy(isSaving);
  // An untouched guess is no loss: with the guess "Fern", the name "Fern" holds nothing, while
  // "Fern Books" does. A chosen photo counts whatever the name is.
  useHoldDialogUnsaved((name.trim() !== "" && name !== guess) || picture.photo !== undefined);

  async function createNamed(): Promise<Workspace> {
    const created = await create(readableLine(name), email.trim());
    // This has to come before the upload. If the picture then fails, the caller already has the
    // workspace and the retry doesn't create it again.
    onCreated(created);
    // The workspace exists even without a sender address, so this is only told and the steps go
    // on.
    if (!created.defaultSenderEmail)
      toasts.show({ message: rendererCopy["workspace.new.sender_unavailable"], failed: true });
    return created;
  }

  function submit() {
    // track gives back a handler, which is called at once here. The checks come first, so a submit
    // with a blank name or during a save does nothing at all.
    if (name.trim() && !isSaving) track("continue", () => saving.mutate())();
  }

  return (
    <OnboardingStepLayout screen="NewWorkspace" step="name">
      <FormStack onSubmit={submit}>
        <NewWorkspacePictureHeader picture={picture} name={name.trim()} disabled={isSaving} />
        <TextField
          autoFocus
          label={rendererCopy["workspace.settings.workspace_name"]}
          placeholder={rendererCopy["workspace.new.name_placeholder"]}
          autoComplete="off"
          value={name}
          disabled={isSaving || workspace !== undefined}
          onValueChange={setName}
          // It starts with a guess, which the first key replaces. The focus also comes back from other windows.
          onFocus={(event) => name === guess && event.currentTarget.select()}
        />
        {hasFailed && !workspace && (
          <TextField
            required
            label={rendererCopy["workspace.onboarding.email.label"]}
            type="email"
            autoComplete="email"
            value={email}
            disabled={isSaving}
            onValueChange={setEmail}
          />
        )}
        <OnboardingFooter fullWidth error={picture.loadError ?? (saving.isError ? failure : undefined)}>
          <Button type="submit" size="large" loading={isSaving} disabled={!name.trim()}>
            {rendererCopy["common.action.continue"]}
          </Button>
        </OnboardingFooter>
      </FormStack>
    </OnboardingStepLayout>
  );
}
