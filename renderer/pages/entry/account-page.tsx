/*
 * Lays out a full page for somebody who is signed in: a picture, a title and text, then whatever
 * actions the caller passes as children, with the sign-out button after them. The update banner
 * wraps the page and the developer server banner follows it, both fed from the route's host.
 */
import { useRouteContext } from "@tanstack/react-router";
import type { ReactNode } from "react";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import { Text } from "@/renderer/design/foundation/typography/text";
import { DeveloperServerBanner } from "./developer-server-banner";
import { SessionPage } from "./session-page";
import { SignOutButton } from "./sign-out-button";
import { UpdateBannerFrame } from "./update-banner";

type Props = Readonly<{ picture: ReactNode; title: string; text: string; children?: ReactNode }>;

/** Tells a signed-in person where they stand, and lets them sign out. */
export function AccountPage({ picture, title, text, children }: Props) {
  // Reads the context of the "/_account" route, so the page has to be rendered beneath it. Signing
  // out from here passes deleteUnsentWork as true each time.
  const { sessionActions, host } = useRouteContext({ from: "/_account" });
  return (
    <UpdateBannerFrame update={host.system.appUpdate}>
      <SessionPage>
        <Stack align="center" gap="lg">
          {picture}
          <Stack gap="sm">
            <Heading>{title}</Heading>
            <Text>{text}</Text>
          </Stack>
          <Stack align="center" gap="sm">
            {children}
            <SignOutButton
              unsentWork={sessionActions.unsentWork}
              onSignOut={() => sessionActions.signOut({ deleteUnsentWork: true })}
            />
          </Stack>
        </Stack>
      </SessionPage>
      <DeveloperServerBanner servers={host.system.developerServers} />
    </UpdateBannerFrame>
  );
}
