import { type RefObject, useEffect, useLayoutEffect, useRef, useState } from "react";
import { AppArtwork } from "@/renderer/brands/app-artwork";
import { focusElement, isFocusLost } from "@/renderer/design/composites/dialogs/focus";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import type { DeviceSourceState, DeviceSources } from "@/renderer/device/device-sources";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useOptionalStore } from "@/renderer/platform/state/use-store";

type Props = Readonly<{
  sources: DeviceSources | undefined;
  /** The system's question comes without a press. */
  asksByItself?: boolean;
  /** Has the focus when the pressed button is gone. */
  search: RefObject<HTMLInputElement | null>;
}>;

/** Offers to look for people in this computer's address book, until that is on. */
export function ContactsAccessRow({ sources, asksByItself = false, search }: Props) {
  const contacts = useOptionalStore(sources)?.contacts;
  const track = useTrackAction();
  useQuestionByItself(asksByItself ? sources : undefined);
  const isShown = contacts !== undefined && !contacts.on;
  useFocusAfterwards(isShown, search);
  if (!sources || !isShown) return null;
  return (
    <OptionGroup>
      <Row
        leading={<AppArtwork artwork="contacts" size={28} />}
        title={rendererCopy[contacts.blocked ? "sharing.contacts_denied" : "sharing.find_friends"]}
        detail={!contacts.blocked && rendererCopy["onboarding.connections.contacts"]}
        multiline
        action={
          contacts.blocked ? (
            <Button
              variant="secondary"
              size="small"
              onClick={track("contacts_settings", () => sources.openSettings("contacts"))}
            >
              {rendererCopy["common.action.open_settings"]}
            </Button>
          ) : (
            <Button
              variant="secondary"
              size="small"
              loading={contacts.connecting}
              onClick={track("add_contacts", () => sources.connect("contacts"))}
            >
              {rendererCopy["sharing.add_contacts"]}
            </Button>
          )
        }
      />
    </OptionGroup>
  );
}

/** Whether the system hasn't asked the person yet. */
export function canAskForContacts(contacts: DeviceSourceState | undefined): boolean {
  return contacts?.access === "undetermined" && !contacts.on;
}

/** Whoever comes with a name in mind types it by then, and the question would get the rest of it. */
const QUIET_MS = 2000;

function useQuestionByItself(sources: DeviceSources | undefined): void {
  const snapshot = useOptionalStore(sources);
  const hasAsked = useRef(false);
  const [isQuiet, setQuiet] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setQuiet(true), QUIET_MS);
    return () => clearTimeout(timer);
  }, []);
  useEffect(() => {
    const contacts = snapshot?.contacts;
    if (!sources || !isQuiet || hasAsked.current || contacts?.connecting || !canAskForContacts(contacts))
      return;
    void sources.connect("contacts");
    // Another source may be asking. Then this one has its turn at the next change.
    hasAsked.current = sources.getSnapshot().contacts?.connecting ?? false;
  }, [sources, snapshot, isQuiet]);
}

function useFocusAfterwards(isShown: boolean, search: RefObject<HTMLInputElement | null>): void {
  const wasShown = useRef(false);
  useLayoutEffect(() => {
    if (wasShown.current && !isShown && isFocusLost(document)) focusElement(search.current);
    wasShown.current = isShown;
  }, [isShown, search]);
}
