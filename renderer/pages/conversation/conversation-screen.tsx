/*
 * Puts together the screen of one conversation: header, transcript, composer dock, side panel and
 * dialogs. What the viewer may do is settled first, and the hooks after it build on one another:
 * the side panel feeds the opening, both feed the composer, and the composer feeds resources,
 * selection and message actions. One flag, whether the chat is in view, then decides both whether
 * the chat can be reached and whether its thread is reported as shown.
 */
import { type ComponentProps, type CSSProperties, useRef, useState } from "react";
import { AttachmentDropHint } from "@/renderer/composer/attachments/attachment-drop-hint";
import { ComposerParts } from "@/renderer/composer/composer-parts";
import { useNavShown } from "@/renderer/design/composites/dialogs/nav-stack-context";
import { ShortcutsEnabledContext } from "@/renderer/design/foundation/shortcuts/shortcut-scope";
import { usePlaceBesideCall } from "@/renderer/pages/window-context/calls/call-contexts";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { useParticipantsOf } from "@/renderer/threads/members/use-thread-participants";
import { useShownThread } from "@/renderer/threads/thread-in-sight";
import { HostCapabilitiesProvider } from "@/renderer/transcript/host-capabilities";
import { JoinAccessContext } from "@/renderer/transcript/transcript-contexts";
import type { ConversationParts } from "./conversation-parts";
import styles from "./conversation-screen.module.css";
import { ConversationTranscript } from "./conversation-transcript";
import { PhoneCalls } from "./dialogs/phone-calls";
import { PrefillReplacePrompt } from "./dialogs/prefill-replace-prompt";
import { ConversationDock } from "./dock/conversation-dock";
import { useConversationComposer } from "./dock/use-conversation-composer";
import { DocumentsProvider } from "./documents/documents-provider";
import { BesideCallHeader, ConversationHeader } from "./header/conversation-header";
import { useConversationAccess } from "./membership/conversation-access";
import { ConversationContentState } from "./opening/conversation-content-state";
import { useConversationOpening } from "./opening/use-conversation-opening";
import { useToldReply } from "./opening/use-told-reply";
import { useConnectedResources } from "./resources/use-connected-resources";
import { ConversationSide } from "./side/conversation-side";
import { RAIL_PX } from "./side/rail-width";
import { useSidePanel } from "./side/use-side-panel";
import { useWishForOpenThread } from "./side/use-wish-for-open-thread";
import { useSelectionAsk } from "./use-selection-ask";
import { useThreadPeople } from "./use-thread-people";
import { useThreadPersonalData } from "./use-thread-personal-data";
import { useTranscriptActions } from "./use-transcript-actions";

/** How much of the transcript the header covers. */
const INSET_TOP_PX = 50;

/**
 * One visit to one thread. It follows neither the messages nor the text being written: a streamed word draws only the
 * transcript, and a key only the composer.
 */
export function ConversationScreen(parts: ConversationParts) {
  const { session, conversation, thread, call } = parts;
  // Comes before the other hooks because most of them take it to decide what they offer.
  const access = useConversationAccess(parts);
  const { people, invited, invite, profile } = useThreadPeople(parts, access);
  // Its row in the list doesn't know who else is invited, either.
  const participants = useParticipantsOf(session.chat.threads, access.isInvited ? undefined : thread);
  // Can be undefined, so the pill, the dialog and the join access below are all read with "?.".
  const personalData = useThreadPersonalData(parts, access);

  // Has to come before the opening and the composer: the opening needs its replies, and the
  // composer needs to know whether it covers the chat.
  const side = useSidePanel(parts, access);
  const opening = useConversationOpening(parts, side.replies);
  useToldReply(parts, side.replies);
  // The third argument is true while the side panel covers the chat or is about to resume, so the
  // composer learns of it before the panel has actually covered anything.
  const composer = useConversationComposer(
    parts,
    access,
    side.isCovering || side.isResuming,
    opening.returnToLatest,
    side.apps.pageContext,
  );
  // Encloses the chat and the side panel together, but not the dialogs.
  const area = useRef<HTMLDivElement>(null);
  const resources = useConnectedResources(parts, composer.model, area);

  const ask = useSelectionAsk(parts, access, composer.model);
  // Comes last of these hooks, since it draws on the side panel, the composer, the personal data
  // and the opening.
  const { actions, chainActions, departures, dialogs } = useTranscriptActions({
    parts,
    access,
    side,
    composer,
    openPersonalData: personalData?.open,
    focusTranscript: opening.focusTranscript,
  });

  const besideCall = usePlaceBesideCall();
  const isBesideCall = besideCall !== undefined;
  const isShown = useNavShown();
  // In the call's panel, the replies that stand open from the start are about to cover the chat.
  const isInView = isShown && !side.isCovering && !(isBesideCall && side.isResuming);
  // Takes the same flag that makes the chat inert below, so a chat that can't be reached isn't
  // reported as shown.
  useShownThread(conversation.threadId, isInView);
  // Room is made in either case. Only a wish that isn't for a particular message goes on to the
  // opening, which would otherwise act on a wish that already has its own target.
  useWishForOpenThread(conversation.threadId, (isForMessage) => {
    side.makeRoom();
    if (!isForMessage) opening.onWish();
  });
  // Reported by the header once it is drawn, and 0 until then. The header beside a call reports
  // none.
  const [pillHeight, setPillHeight] = useState(0);
  // A pill of 30 px gives an inset of 80. Beside a call, the rail's height is taken instead if the
  // rail shows; without the rail, the usual sum applies.
  const insetTop = isBesideCall && side.apps.showsRail ? RAIL_PX : INSET_TOP_PX + pillHeight;
  // An observable rather than a state, made once for the visit. The dock gets it as its height and
  // the transcript as its lower inset, so a composer that grows by a line doesn't draw the whole
  // screen again.
  const [insetBottom] = useState(() => createObservableValue(0));

  // The side panel stands next to the coverable part and not inside it, so it can still be used
  // while it covers the chat. The dialogs stand outside both for the same reason. The composer's
  // model is provided around all of them, because the side panel and the dialogs may need it as
  // well as the dock. The transcript is drawn only once the opening has settled on it; until then,
  // a content state takes its place above the same dock.
  return (
    <HostCapabilitiesProvider openOwnLink={resources.openOwnLink}>
      <ComposerParts.Provider value={composer.model}>
        {resources.page}
        <DocumentsProvider {...{ conversation, thread }} composes={access.composes}>
          <PhoneCalls {...{ parts, access, composer }}>
            <div ref={area} className={styles.area}>
              <Coverable
                isCovered={!isInView}
                className={styles.screen}
                style={{ "--inset-top": `${insetTop}px` } as CSSProperties}
                {...composer.dropHandlers}
              >
                {isBesideCall ? (
                  // Also one that isn't drawn would move the window.
                  !besideCall.isHidden && <BesideCallHeader />
                ) : (
                  <ConversationHeader
                    {...{ conversation, thread, people, participants, invited }}
                    details={side.header}
                    call={call.button}
                    onCopyCallLink={call.copyLink}
                    onInvite={access.takesSends ? invite : undefined}
                    pill={personalData?.pill}
                    onPillHeightChange={setPillHeight}
                  />
                )}
                {opening.content === "transcript" ? (
                  <JoinAccessContext value={personalData?.joinAccess}>
                    <ConversationTranscript
                      {...{ conversation, thread, people, actions, departures, opening, ask }}
                      {...{ insetTop, insetBottom }}
                      composer={composer.model.state}
                      replies={side.replies}
                      isInView={isInView}
                      marksRead={access.marksRead}
                      onViewChange={call.onViewChange}
                      onLeave={composer.focus}
                    />
                  </JoinAccessContext>
                ) : (
                  <ConversationContentState
                    {...{ conversation, opening }}
                    content={opening.content}
                    chat={session.chat}
                  />
                )}
                <ConversationDock
                  {...{ parts, access, composer, side }}
                  connectors={resources.listItemSources}
                  height={insetBottom}
                />
                {composer.isDropping && <AttachmentDropHint />}
              </Coverable>
              <ConversationSide
                {...{ parts, access, side, composer, isBesideCall }}
                replies={{ people, actions: chainActions, departures, composing: composer.besideComposing }}
                onShowMessage={(messageId) => opening.transcript.onOpenMessage(messageId, false)}
              />
            </div>
          </PhoneCalls>
        </DocumentsProvider>
        {dialogs}
        {profile}
        <PrefillReplacePrompt
          threadId={conversation.threadId}
          showsComposer={composer.shows}
          setAside={composer.setAside}
        />
        {personalData?.dialog}
      </ComposerParts.Provider>
    </HostCapabilitiesProvider>
  );
}

/**
 * Takes whatever a div takes, so the style and the drop handlers pass straight through to the
 * element.
 */
type CoverableProps = ComponentProps<"div"> & Readonly<{ isCovered: boolean }>;

/** While it is covered, nothing in it can be reached, by the window's commands neither. */
function Coverable({ isCovered, ...area }: CoverableProps) {
  // Two means are needed: "inert" keeps pointer, focus and assistive technology out, but shortcuts
  // that listen on the window would still run, so the context turns those off.
  return (
    <ShortcutsEnabledContext value={!isCovered}>
      <div inert={isCovered} {...area} />
    </ShortcutsEnabledContext>
  );
}
