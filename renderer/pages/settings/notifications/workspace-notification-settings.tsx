/*
 * Puts together the notifications page from up to three sections: the system permission, the
 * notification choices and the e-mail suggestions. The first two depend on what the host provides
 * and are left out separately, so either can appear without the other.
 */
import type { AccountSession } from "@/renderer/account/account-session";
import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import { EmailSuggestionsToggle } from "@/renderer/pages/settings/privacy/email-suggestions-toggle";
import { createEmailSuggestionsApi } from "@/renderer/platform/account/email-suggestions-api";
import { clientFor } from "@/renderer/platform/api/client-for";
import type { HostSystem } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { NotificationChoices } from "./notification-choices";
import { NotificationPermissionSection } from "./notification-permission-section";

/**
 * Only the session's api is required, which keeps the page independent of the rest of the account
 * session.
 */
type Props = Readonly<{ session: Pick<AccountSession, "api"> }> &
  Pick<HostSystem, "notificationSettings" | "notificationPermission">;

/** What Vesk may tell the person. Where the system shows no notifications, only e-mail is left to choose. */
export function WorkspaceNotificationSettings(props: Props) {
  // Either host value may be absent. The e-mail toggle needs neither, because it works through the
  // account's api, and so it is always shown.
  const { session, notificationSettings, notificationPermission } = props;
  return (
    <>
      <PageHeader>{rendererCopy["command_menu.notifications"]}</PageHeader>
      {notificationPermission && <NotificationPermissionSection permission={notificationPermission} />}
      {notificationSettings && <NotificationChoices settings={notificationSettings} />}
      <EmailSuggestionsToggle emailSuggestions={clientFor(session.api, createEmailSuggestionsApi)} />
    </>
  );
}
