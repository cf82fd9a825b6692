/*
 * Draws the screen for one onboarding step and hands it the parts of the host it works with. Most
 * screens end their step through the shared complete callback, while the phone and mail screens
 * get the host without it. The controller is also what OnboardingBody follows, so no screen has to
 * choose the next one.
 */
import type { OnboardingStep } from "@/renderer/platform/account/onboarding-api";
import { useStore } from "@/renderer/platform/state/use-store";
import type { OnboardingHost } from "./onboarding-host";
import { stepAllowsSkip } from "./step-allows-skip";
import { AssistantImportStep } from "./steps/assistant-import/assistant-import-step";
import { AvatarStep } from "./steps/avatar-step";
import { ConnectorsStep } from "./steps/connectors/connectors-step";
import { MailConnectStep } from "./steps/mail/mail-connect-step";
import { NameStep } from "./steps/name-step";
import { NotificationsStep } from "./steps/notifications-step";
import { PasskeyStep } from "./steps/passkey-step";
import { PhoneStep } from "./steps/phone-step";

type Props = Readonly<{ step: OnboardingStep; host: OnboardingHost }>;

export function OnboardingStepSwitch({ step, host }: Props) {
  const { onboarding, users } = host.session;
  const profile = useStore(users);
  // The whole snapshot serves as the rules, so a change to them in the store is applied to a step
  // already in view.
  const allowsSkip = stepAllowsSkip(step, useStore(onboarding));
  // Names the step this screen was drawn for, not the first pending one. A finished step can stay
  // in view for a moment, and a late press then still refers to itself.
  const complete = () => onboarding.complete(step);

  // A new step needs its own case, since a value without one draws nothing.
  switch (step) {
    case "phone":
      return <PhoneStep host={host} />;
    // Both names share a screen, which gets the step to tell them apart. OnboardingBody keys this
    // switch by step, so going from one to the other still mounts it afresh.
    case "connections":
    case "email_connectors":
      return <MailConnectStep step={step} host={host} allowsSkip={allowsSkip} />;
    case "passkey":
      return <PasskeyStep host={host} allowsSkip={allowsSkip} complete={complete} />;
    case "name":
      return (
        <NameStep
          displayName={profile.displayName}
          saveName={(displayName, signal) => users.saveProfile({ displayName }, signal)}
          allowsSkip={allowsSkip}
          complete={complete}
        />
      );
    case "avatar":
      return (
        <AvatarStep
          profile={profile}
          uploadPhoto={users.uploadPhoto}
          allowsSkip={allowsSkip}
          complete={complete}
        />
      );
    case "assistant_import":
      return <AssistantImportStep api={host.session.api} allowsSkip={allowsSkip} complete={complete} />;
    case "connectors":
      return <ConnectorsStep host={host} complete={complete} />;
    case "notifications":
      return (
        <NotificationsStep
          permission={host.system.notificationPermission}
          allowsSkip={allowsSkip}
          complete={complete}
        />
      );
  }
}
