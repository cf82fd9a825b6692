import { type ReactNode, useRef } from "react";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useFocusSuccessor } from "@/renderer/design/composites/fields/use-focus-successor";
import { LatePart } from "@/renderer/design/composites/layout/late-part";
import { MailIcon, PhoneIcon } from "@/renderer/design/foundation/icons/icons";
import { useSectionFailure } from "@/renderer/design/foundation/notices/use-section-failure";
import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { formatPhoneNumber } from "@/renderer/platform/people/phone-numbers";
import type { SignOutEffects } from "@/renderer/platform/session/session-manager";
import { BackupEmailBlock, type BackupEmailManagement } from "./backup-email-block";
import { type PasskeyManagement, PasskeySettings } from "./passkey-settings";
import { SignOutEverywhereRow } from "./sign-out-everywhere-row";
import { YourDataSettings } from "./your-data-settings";

type Props = Readonly<{
  phoneNumber?: string;
  /** The address for signing in. */
  email?: string;
  /** Absent where the device can't hold passkeys. */
  passkeys?: PasskeyManagement;
  backupEmail: BackupEmailManagement;
  signOutEverywhere(): Promise<void>;
  /** What a sign-out would delete from this device. */
  unsentWork(): Promise<SignOutEffects>;
  deleteAccount(): Promise<void>;
  /** The names of those that the person owns and others use. */
  sharedWorkspaces?: readonly string[];
  /** Stands before what the person can do with their data. */
  children?: ReactNode;
}>;

/** How the person signs in and proves who they are, and what the account shows and keeps of them. */
export function PrivacySettings({ phoneNumber, email, passkeys, backupEmail, ...props }: Props) {
  const { signOutEverywhere, unsentWork, deleteAccount, sharedWorkspaces, children } = props;
  const section = useRef<HTMLDivElement>(null);
  const failure = useSectionFailure();
  // Most buttons here do something that takes them away.
  const focusSuccessor = useFocusSuccessor(section);

  return (
    <Stack ref={section} gap="lg">
      <PageHeader>{rendererCopy["command_menu.privacy"]}</PageHeader>
      <OptionGroup title={rendererCopy["settings.privacy.sign_in_group"]}>
        <Row
          leading={<PhoneIcon size={18} />}
          title={rendererCopy["settings.privacy.phone_number"]}
          detail={
            phoneNumber ? (
              <bdi dir="ltr">{formatPhoneNumber(phoneNumber)}</bdi>
            ) : (
              rendererCopy["settings.profile.phone_not_set"]
            )
          }
        />
        <Row
          leading={<MailIcon size={18} />}
          title={rendererCopy["settings.privacy.sign_in_email"]}
          detail={email || rendererCopy["settings.profile.email_not_set"]}
        />
        <BackupEmailBlock management={backupEmail} failure={failure} finalFocus={focusSuccessor} />
        {backupEmail.status.kind !== "not-offered" && (
          <SignOutEverywhereRow {...{ signOutEverywhere, unsentWork, failure }} />
        )}
      </OptionGroup>
      <ValidationMessage>{failure.message}</ValidationMessage>
      <LatePart
        isPending={passkeys?.inventory.kind === "checking"}
        part={passkeys && <PasskeySettings {...passkeys} />}
      >
        {children}
        <YourDataSettings {...{ deleteAccount, sharedWorkspaces }} />
      </LatePart>
    </Stack>
  );
}
