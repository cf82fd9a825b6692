/*
 * Shows three ways of telling people something: bars that stay, toasts that pass and dialogs that
 * ask first. Toasts go through the show function of the shared provider, whether they come from a
 * button, from another toast or from a confirmed dialog. The section itself keeps two flags, for
 * the update bar and for the toast anchor. The actions are for show: nothing is restarted,
 * archived or deleted.
 */
import { useState } from "react";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { AlertIcon, LinkIcon, RefreshIcon } from "@/renderer/design/foundation/icons/icons";
import { NoticeBar } from "@/renderer/design/foundation/notices/notice-bar";
import { useToast, useToastAnchor } from "@/renderer/design/foundation/notices/toast-provider";
import type { ToastRequest } from "@/renderer/design/foundation/notices/toast-request";
import { ConfirmDialog, type ConfirmDialogProps } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { Example, GallerySection } from "@/renderer/pages/component-gallery/gallery-section";
import { Opens } from "@/renderer/pages/component-gallery/opens";

export default function NoticesSection() {
  const { show } = useToast();
  // Given to the "Anchor here" button just while isAnchored is true. Pressing the button again
  // passes undefined, and React then detaches the ref.
  const anchorRef = useToastAnchor();
  const [isAnchored, setAnchored] = useState(false);
  // Both actions of the accent bar make it false, and the button below brings the bar back. The
  // bar stays mounted and is told through open, so it can see its own closing, which it couldn't
  // if it were taken out of the tree.
  const [isUpdateShown, setUpdateShown] = useState(true);
  // The keys are the texts of the buttons, in this order, and a click hands the request to show as
  // it is. To offer another toast, add an entry.
  const toasts: Record<string, ToastRequest> = {
    Plain: { message: "Marked as read" },
    "With an icon": { message: "Link copied", icon: <LinkIcon /> },
    Failed: { message: "Couldn’t send the picture", detail: "It’s larger than 20 MB.", failed: true },
    "With an action": {
      message: "Chat archived",
      action: { label: "Undo", onClick: () => show({ message: "Chat restored" }) },
    },
    Pressable: {
      message: "Ada Okafor",
      detail: "Are we still on for tonight?",
      picture: <Avatar name="Ada Okafor" size={32} />,
      // Shows a second toast from within the first, as the "Undo" action above does. Both use the
      // show function taken from the hook during rendering.
      onSelect: () => show({ message: "Opened the chat" }),
    },
  };

  return (
    <GallerySection
      title="Notices"
      intro="A bar for what lasts, a toast for what just happened, a question before harm."
    >
      <Example title="Notice bar" layout="bare">
        <NoticeBar
          open
          content={{
            icon: <AlertIcon size={14} />,
            message: "You’re offline",
            detail: "Messages will be sent when you’re back.",
          }}
        />
        <NoticeBar
          open={isUpdateShown}
          content={{
            tone: "accent",
            message: "An update is ready",
            action: {
              icon: <RefreshIcon size={14} />,
              label: "Restart",
              onClick: () => setUpdateShown(false),
            },
            dismiss: { label: "Dismiss", onClick: () => setUpdateShown(false) },
          }}
        />
        <div style={{ padding: 20 }}>
          <Button variant="secondary" morph onClick={() => setUpdateShown(!isUpdateShown)}>
            {isUpdateShown ? "Hide the update" : "Show the update"}
          </Button>
        </div>
      </Example>
      <Example title="Toasts" note="Hover to spread the stack and stop its time. F6 moves the focus to it.">
        {Object.entries(toasts).map(([name, request]) => (
          <Button key={name} variant="secondary" onClick={() => show(request)}>
            {name}
          </Button>
        ))}
        <Button
          ref={isAnchored ? anchorRef : undefined}
          variant="tertiary"
          aria-pressed={isAnchored}
          onClick={() => setAnchored(!isAnchored)}
        >
          Anchor here
        </Button>
      </Example>
      <Example title="Confirm dialog">
        <Question
          opener="Destructive"
          title="Delete this chat?"
          description="Its messages and files will be gone for everyone."
          confirmLabel="Delete"
        />
        <Question
          opener="Harmless"
          title="Restart now?"
          confirmLabel="Restart"
          cancelLabel="Later"
          destructive={false}
        />
        <Question
          opener="Always dark"
          title="End the call for everyone?"
          description="The others will be disconnected."
          confirmLabel="End call"
          colorScheme="dark"
        />
      </Example>
    </GallerySection>
  );
}

/**
 * Leaves out what Question supplies itself, so a caller can't pass an open state or a confirm
 * handler that would then be overridden.
 */
type QuestionProps = Omit<ConfirmDialogProps, "open" | "onOpenChange" | "onConfirm"> &
  Readonly<{ opener: string }>;

/**
 * Joins a ConfirmDialog to Opens, which owns the open state and gets opener as its label. The
 * state is spread after the question's own props and onConfirm comes last, so these win over
 * anything of the same name. Each Question has its own Opens, so the three dialogs open
 * independently. Confirming does nothing but show a toast.
 */
function Question({ opener, ...question }: QuestionProps) {
  const { show } = useToast();
  return (
    <Opens label={opener}>
      {(state) => <ConfirmDialog {...question} {...state} onConfirm={() => show({ message: "Confirmed" })} />}
    </Opens>
  );
}
