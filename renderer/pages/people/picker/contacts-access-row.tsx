import { type RefObject, useEffect, useLayoutEffect, useRef } from "react";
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
  asksAtOnce?: boolean;
  /** Has the focus when the pressed button is gone. */
  search: RefObject<HTMLInputElement | null>;
}>;

/** Offers to look for people in this computer's address book, until that is on. */
export function ContactsAccessRow({ sources, asksAtOnce = false, search }: Props) {
  const contacts = useOptionalStore(sources)?.contacts;
  const track = useTrackAction();
  useQuestionAtOnce(asksAtOnce ? sources : undefined);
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

function useQuestionAtOnce(sources: DeviceSources | undefined): void {
  const snapshot = useOptionalStore(sources);
  const hasAsked = useRef(false);
  useEffect(() => {
    const contacts = snapshot?.contacts;
    if (!sources || hasAsked.current || contacts?.connecting || !canAskForContacts(contacts)) return;
    void sources.connect("contacts");
    // Another source may be asking. Then this one has its turn at the next change.
    hasAsked.current = sources.getSnapshot().contacts?.connecting ?? false;
  }, [sources, snapshot]);
}

function useFocusAfterwards(isShown: boolean, search: RefObject<HTMLInputElement | null>): void {
  const wasShown = useRef(false);
  useLayoutEffect(() => {
    if (wasShown.current && !isShown && isFocusLost(document)) focusElement(search.current);
    wasShown.current = isShown;
  }, [isShown, search]);
}
