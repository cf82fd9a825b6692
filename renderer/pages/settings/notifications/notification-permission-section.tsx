/*
 * Shows whether the system allows notifications and offers the actions that fit. The hook supplies
 * two things: status, the permission as last read, and change, which either asks for permission or
 * opens the system's settings. The text comes from describe, which puts failures before the known
 * state. The buttons follow status directly, so an action that failed can be tried again.
 */
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ButtonRow } from "@/renderer/design/foundation/buttons/button-row";
import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { useNotificationPermission } from "@/renderer/pages/window-context/use-notification-permission";
import type { NotificationAccess } from "@/renderer/platform/host/notifications";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/**
 * Has one text for each permission value that status.data can hold; describe looks it up by that
 * value.
 */
const STATE_TEXTS = {
  "not-determined": rendererCopy["settings.notifications.permission.not_determined"],
  denied: rendererCopy["settings.notifications.permission.denied"],
  authorized: rendererCopy["settings.notifications.permission.authorized"],
};

/** Whether the system lets Vesk notify, and the ways to change that. */
export function NotificationPermissionSection({ permission }: Readonly<{ permission: NotificationAccess }>) {
  const { status, change } = useNotificationPermission(permission);
  const track = useTrackAction();
  const button = { variant: "secondary", size: "small" } as const;
  // Both changing buttons share one pending state, so a request and a trip to the settings can't
  // be started at the same time. They stay focusable while disabled, otherwise a keyboard user
  // would lose their place after pressing one.
  const changing = { ...button, disabled: change.isPending, focusableWhenDisabled: true };
  // Retry appears only after a failed read, and the request button only while the person hasn't
  // decided yet. Opening the settings is offered in each state, since it is the way to change an
  // earlier decision.
  return (
    <OptionGroup>
      <Row
        title={rendererCopy["settings.notifications.permission.title"]}
        detail={<AnimatedText>{describe({ status, change })}</AnimatedText>}
        action={
          <ButtonRow>
            {status.isError && (
              <Button {...button} onClick={track("notification_permission_retry", () => status.refetch())}>
                {rendererCopy["common.action.retry"]}
              </Button>
            )}
            {status.data === "not-determined" && (
              <Button {...changing} onClick={track("notification_enable", () => change.mutate("request"))}>
                {rendererCopy["app.banner.notifications_enable"]}
              </Button>
            )}
            <Button {...changing} onClick={track("notification_settings", () => change.mutate("settings"))}>
              {rendererCopy["common.action.open_settings"]}
            </Button>
          </ButtonRow>
        }
      />
    </OptionGroup>
  );
}

/**
 * The order is the priority. If the state is "not-determined" and opening the settings fails, the
 * failure is shown although the state is known. Without an error and without data, the first read
 * is still under way.
 */
function describe({ status, change }: ReturnType<typeof useNotificationPermission>): string {
  if (change.isError) return rendererCopy["app.banner.notifications_error"];
  if (status.isError) return rendererCopy["settings.notifications.permission.read_error"];
  return status.data ? STATE_TEXTS[status.data] : rendererCopy["settings.notifications.permission.checking"];
}
