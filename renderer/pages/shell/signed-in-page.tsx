/*
 * Shows who is signed in, with a notice below while the connection has trouble. The person and the
 * connection both come from the session in the route's context, so it must be rendered under the
 * "/_account" route.
 */
import { useRouteContext } from "@tanstack/react-router";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { AccountPage } from "@/renderer/pages/entry/account-page";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStore } from "@/renderer/platform/state/use-store";
import { useConnectionTrouble } from "./use-connection-trouble";

/** All that the signed-in window shows until it has its chat list. */
export function SignedInPage() {
  const { users, chat } = useRouteContext({ from: "/_account" }).session;
  // The username stands in only where displayName is undefined; an empty one would be kept.
  const { id, username, displayName: name = username, avatarUrl } = useStore(users);
  // Its value ends the key of the notice's text, so a new kind of trouble needs its own app.banner
  // entry.
  const trouble = useConnectionTrouble(chat.connection);
  return (
    <AccountPage
      picture={<Avatar name={name} seed={id} src={avatarUrl} size={72} />}
      title={rendererCopy["app.signed_in.title"]({ name })}
      text={rendererCopy["app.signed_in.desc"]}
    >
      {trouble && <Notice tone="waiting">{rendererCopy[`app.banner.${trouble}`]}</Notice>}
    </AccountPage>
  );
}
