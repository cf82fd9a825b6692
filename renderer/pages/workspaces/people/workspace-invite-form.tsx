import { type ReactNode, useLayoutEffect, useRef } from "react";
import { FormStack } from "@/renderer/design/composites/fields/form-stack";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { ToneBadge } from "@/renderer/design/composites/status/tone-badge";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { InviteIcon, MailIcon, PublicIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Readonly<{
  username: string;
  onUsernameChange(text: string): void;
  onInvite(): void;
  pending: boolean;
  /** The name that has come back into the field. */
  returned: string | undefined;
  /** Who couldn't be invited, and why. */
  error: string | undefined;
  /** Rows that lead to other ways. */
  link: ReactNode;
  slack?: ReactNode;
}>;

/** Brings people into a workspace: `useInviteByUsername` has what happens. */
export function WorkspaceInviteForm(props: Props) {
  const { username, onUsernameChange, onInvite, pending, returned, error, link, slack } = props;
  const track = useTrackAction();
  const field = useRef<HTMLInputElement>(null);
  const canInvite = /[^\s@]/.test(username);

  useLayoutEffect(() => {
    // The next name takes the place of one that came back. `select` would take the focus from elsewhere.
    if (returned) field.current?.setSelectionRange(0, returned.length);
  }, [returned]);

  function submit() {
    if (!canInvite) return;
    // For the next name: the button is of no use until there is one.
    field.current?.focus();
    track("invite_to_workspace", onInvite)();
  }

  return (
    <>
      <FormStack gap="sm" onSubmit={submit}>
        <TextField
          ref={field}
          size="regular"
          label={rendererCopy["workspace.people.username"]}
          placeholder={rendererCopy["workspace.people.username_placeholder"]}
          autoComplete="off"
          autoCapitalize="none"
          spellCheck={false}
          dir="ltr"
          value={username}
          error={error}
          invalid={returned !== undefined}
          onValueChange={onUsernameChange}
          action={
            <IconButton
              type="submit"
              size="compact"
              label={rendererCopy["sharing.invite"]}
              loading={pending && !canInvite}
              disabled={!canInvite}
            >
              <InviteIcon size={16} />
            </IconButton>
          }
        />
      </FormStack>
      <OptionGroup title={rendererCopy["workspace.people.more_ways"]}>
        {link}
        {slack}
        <ComingRow
          icon={<MailIcon size={18} />}
          title={rendererCopy["workspace.people.email_invites"]}
          detail={rendererCopy["workspace.people.email_invites_detail"]}
        />
        <ComingRow
          icon={<PublicIcon size={18} />}
          title={rendererCopy["workspace.people.domain_join"]}
          detail={rendererCopy["workspace.people.domain_join_detail"]}
        />
      </OptionGroup>
    </>
  );
}

function ComingRow({ icon, ...words }: Readonly<{ icon: ReactNode; title: string; detail: string }>) {
  const badge = <ToneBadge>{rendererCopy["workspace.setup.connector.coming_soon"]}</ToneBadge>;
  return <Row {...words} leading={icon} preview={badge} />;
}
