/*
 * Shows app panels, the review of an app's e-mail, an e-mail draft, send buttons and status pills
 * on one gallery page, all fed with made-up data. The app panels differ only in the fields laid
 * over one sample record, and the last also gets a live host. Reviewing an e-mail runs through a
 * dialog whose sending fails, while the first send button moves through its phases by a timer.
 * These two flows share no state.
 */
import { useState } from "react";
import { AppEmailReviewDialog } from "@/renderer/apps/email/app-email-review-dialog";
import { AppPanelBody } from "@/renderer/apps/frame/app-panel-body";
import type { AppEmail } from "@/renderer/apps/records/app-emails";
import type { AppRecord } from "@/renderer/apps/records/app-record";
import { playAppViews } from "@/renderer/apps/testing/played-app-views";
import { EmailDraftView } from "@/renderer/cards/email/email-draft-view";
import { SendActionButton, type SendPhase } from "@/renderer/cards/kit/send-action-button";
import { StatusPill } from "@/renderer/cards/kit/status-pill";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { LockIcon } from "@/renderer/design/foundation/icons/icons";
import { Example, GallerySection, Specimen } from "@/renderer/pages/component-gallery/gallery-section";
import { sampleApp } from "@/renderer/pages/component-gallery/sample-app";
import { samplePicture } from "@/renderer/pages/component-gallery/sample-picture";
import { createMediaLoader } from "@/renderer/platform/media/media-loader";
import { MediaLoaderContext } from "@/renderer/transcript/media/media-contexts";

/**
 * "send" has to stay first: the button that can be pressed starts there, and the others show the
 * rest of the list from the second entry on.
 */
const PHASES: readonly SendPhase[] = ["send", "sending", "sent", "failed", "unknown"];
const TONES = ["quiet", "success", "caution", "failure"] as const;

/**
 * The review dialog and the draft view both show this same message.
 */
const EMAIL: AppEmail = {
  from: "maya@example.com",
  to: ["jonas@example.com", "ada@example.com"],
  cc: ["bruno@example.com"],
  bcc: [],
  subject: "Thank you for Saturday",
  body: "Dear both,\n\nwhat a lovely evening. The recipe is attached.\n\nMaya",
  attachments: [{ name: "lemon-tart.pdf" }],
  isReply: false,
};

/**
 * Made once for the module, so that a render doesn't hand the context a new loader.
 */
const media = createMediaLoader({ apiOrigin: location.origin, getToken: async () => "" });
const played = playAppViews();
const live = {
  host: played.host,
  // The hour, 3,600,000 ms, counts from each request and not from when the page was loaded.
  principal: async (appId: string) => ({ appId, token: "", expiresAt: new Date(Date.now() + 3_600_000) }),
  email: {
    reviewEmail: async () => EMAIL,
    // The timer hands the error to the promise's reject after 1.5 seconds. The promise never
    // resolves, so the dialog can't get past sending to a success.
    sendEmail: () => new Promise<never>((_, fail) => setTimeout(fail, 1500, new Error("Offline"))),
  },
};

/**
 * Each key is the label of a specimen, and its fields go over those of the sample app. The opening
 * panel takes the screenshot entry again and adds a manifest, so renaming that key would leave it
 * without a picture.
 */
const FACES: Readonly<Record<string, Partial<AppRecord>>> = {
  screenshot: {
    status: "ready",
    screenshots: { clientBundleVersion: "1", squareUrl: samplePicture(), fullUrl: samplePicture() },
  },
  building: { status: "building" },
  failed: { status: "failed" },
  draft: { status: "draft" },
};

export default function AppFramesSection() {
  const [phase, setPhase] = useState<SendPhase>("send");
  // Counts the reviews begun. The count is both the dialog's key and its request id, and at 0
  // there is no dialog yet.
  const [reviews, setReviews] = useState(0);
  // Separate from the count, because the dialog stays mounted after an answer and is only told
  // that nothing waits any more.
  const [isReviewing, setReviewing] = useState(false);
  return (
    <GallerySection
      title="App frames"
      intro="What shows of an assistant’s app while the host draws none of it."
    >
      <MediaLoaderContext value={media}>
        <Example title="An open app" note="The last one is opening.">
          {Object.entries(FACES).map(([label, app]) => (
            <Specimen key={label} label={label}>
              <div style={{ position: "relative", width: 200, height: 280 }}>
                <AppPanelBody app={sampleApp(app)} isSettled radius={16} />
              </div>
            </Specimen>
          ))}
          <Specimen label="opening">
            <div style={{ position: "relative", width: 200, height: 280 }}>
              <AppPanelBody
                app={sampleApp({ ...FACES.screenshot, renderManifest: { frameUrl: "https://apps.example" } })}
                live={live}
                isSettled
                radius={16}
              />
            </div>
          </Specimen>
        </Example>
      </MediaLoaderContext>
      <Example title="An app’s e-mail" note="Sending fails after a moment.">
        <Button
          variant="secondary"
          onClick={() => {
            // A new key gives each review a fresh dialog, so nothing remains from the one before.
            setReviews(reviews + 1);
            setReviewing(true);
          }}
        >
          Review
        </Button>
        {reviews > 0 && (
          <AppEmailReviewDialog
            key={reviews}
            appId="thanks"
            request={{ requestId: String(reviews), confirmationToken: "" }}
            isWaiting={isReviewing}
            email={live.email}
            onAnswer={() => setReviewing(false)}
          />
        )}
      </Example>
      <Example title="E-mail" layout="column">
        <EmailDraftView draft={EMAIL} />
      </Example>
      <Example title="Sending" note="Press the first one.">
        <SendActionButton
          phase={phase}
          onSend={() => {
            setPhase("sending");
            // The timer passes "sent" on to setPhase, 1.5 seconds after the press.
            setTimeout(setPhase, 1500, "sent");
          }}
        />
        {PHASES.slice(1).map((each) => (
          <SendActionButton key={each} phase={each} onSend={() => {}} />
        ))}
      </Example>
      <Example title="Status pill">
        {TONES.map((tone) => (
          <StatusPill key={tone} tone={tone} icon={<LockIcon size={12} />}>
            {tone}
          </StatusPill>
        ))}
      </Example>
    </GallerySection>
  );
}
