/*
 * Leads through the set-up of a workspace, one step at a time, and saves on the device how far it
 * got. One state object holds the step, the workspace record, the chosen setup and whether the
 * person came from the review. Steps report back through keep, which takes over a record, and
 * goOn, which also moves to the next step. Each change of progress is saved by an effect until
 * stop or finish ends the saving; merely unmounting leaves the progress for the next time.
 */
import { useCallback, useEffect, useRef, useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { findMainAgentThread } from "@/renderer/chat/model/thread-order";
import { runTransition } from "@/renderer/design/foundation/motion/run-transition";
import { WorkspaceColorStep } from "@/renderer/pages/workspaces/settings/workspace-color-step";
import { useSetupCatalogue } from "@/renderer/pages/workspaces/setup/use-setup-catalogue";
import {
  DEFAULT_WORKSPACE_SETUP,
  normalizeWorkspaceSetup,
  type WorkspaceSetup,
} from "@/renderer/pages/workspaces/setup/workspace-setup";
import type { SlackConnectSource } from "@/renderer/pages/workspaces/slack/slack-connect-source";
import { SlackImportScreen } from "@/renderer/pages/workspaces/slack/slack-import-screen";
import type { NewWorkspaceProgress } from "@/renderer/platform/settings/preferences";
import type { ObservableValue } from "@/renderer/platform/state/observable";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { updateCachedWorkspace } from "@/renderer/platform/workspaces/workspace-page-queries";
import { NewWorkspaceFrame } from "./new-workspace-frame";
import {
  type NewWorkspaceStep,
  newWorkspaceSteps,
  nextNewWorkspaceStep,
  normalizeSavedSetup,
  resumedNewWorkspaceStep,
} from "./new-workspace-steps";
import { progressAccountId, savedProgressOfAccount } from "./saved-progress";
import { NewWorkspaceCreateStep } from "./steps/new-workspace-create-step";
import { NewWorkspaceDefaultsStep } from "./steps/new-workspace-defaults-step";
import { NewWorkspacePeopleStep } from "./steps/new-workspace-people-step";
import { NewWorkspaceReviewStep } from "./steps/new-workspace-review-step";
import { NewWorkspaceToolsStep } from "./steps/new-workspace-tools-step";

export type NewWorkspaceFlowProps = Readonly<{
  session: AccountSession;
  /** The person's work addresses. */
  emails: readonly string[];
  /** Without it, nobody is brought over from Slack. */
  slack?: SlackConnectSource;
  /** Where the device keeps how far somebody is. */
  progress: Pick<ObservableValue<NewWorkspaceProgress | null>, "getSnapshot" | "set">;
  onOpenChange(open: boolean): void;
  /** The person is done with the set-up, and may want to connect accounts next. */
  onCreated(workspaceId: string, openConnectors?: boolean): void;
  onOpenThread(threadId: string): void;
}>;

type Props = NewWorkspaceFlowProps &
  Readonly<{ resume?: Readonly<{ workspace: Workspace; saved: NewWorkspaceProgress }> }>;

type NewWorkspaceFlowState = Readonly<{
  step: NewWorkspaceStep;
  /** As the service last had it. */
  workspace?: Workspace;
  setup: WorkspaceSetup;
  /** The person went back from the review, and returns there. */
  reviewing: boolean;
}>;

export function NewWorkspaceFlow({ resume, ...props }: Props) {
  const { session, emails, slack, progress, onOpenChange, onCreated, onOpenThread } = props;
  const { queryClient } = session;
  const steps = newWorkspaceSteps(slack !== undefined);
  // The initializer runs once, so a later change of resume doesn't move a flow that is under way.
  const [state, setState] = useState<NewWorkspaceFlowState>(() => ({
    step: resumedNewWorkspaceStep(resume?.saved, steps),
    workspace: resume?.workspace,
    setup: resume ? normalizeSavedSetup(resume.saved.setup) : DEFAULT_WORKSPACE_SETUP,
    reviewing: resume?.saved.reviewing ?? false,
  }));
  const { step, workspace, setup, reviewing } = state;
  const { catalog, failed, retry } = useSetupCatalogue(session);
  // Coming from the review, an edited step leads straight back: “tools” is followed by “review”
  // and not by “defaults”.
  const nextStep = reviewing ? "review" : nextNewWorkspaceStep(step, steps);
  const endSaving = useSaveNewWorkspaceProgress({ session, progress, state, nextStep });

  // Merges into the latest state and not into that of this render, so a record kept just before
  // goTo isn't lost.
  const update = (changes: Partial<NewWorkspaceFlowState>) => setState((last) => ({ ...last, ...changes }));
  /** Only from the step that shows: a double press, or a late answer, leads no further. */
  const goTo = (next: NewWorkspaceStep, changes?: Partial<NewWorkspaceFlowState>) =>
    runTransition(() =>
      setState((last) => (last.step === step ? { ...last, ...changes, step: next } : last)),
    );
  /** Takes over what the service answered, for the rest of the client too. */
  function keep(record: Workspace): void {
    // The flow's own copy is set at once; the cache is updated without waiting for it.
    update({ workspace: record });
    void updateCachedWorkspace(queryClient, record);
  }

  // Called without a record when the step has none to hand over; the one at hand then stays.
  function goOn(record?: Workspace): void {
    if (record) keep(record);
    goTo(nextStep);
  }

  // Each choice is brought in line with the catalogue before it enters the state, and so before it
  // is saved.
  const choose = (chosen: WorkspaceSetup) => ({ setup: normalizeWorkspaceSetup(chosen, catalog) });

  // Forgets the progress before closing, or the next opening would resume this workspace.
  function stop(): void {
    endSaving();
    onOpenChange(false);
  }

  function finish(workspaceId: string, openConnectors?: boolean): void {
    endSaving();
    onCreated(workspaceId, openConnectors);
    // Looks only at the threads listed right now. If the assistant's thread isn't there yet, the
    // flow closes without opening a chat.
    const thread = findMainAgentThread(session.chat.threads.getSnapshot().threads, workspaceId);
    if (thread) onOpenThread(thread.id);
    onOpenChange(false);
  }

  // The bar counts the current step as reached: “people” is at 3/7 with Slack and at 2/6 without.
  return (
    <NewWorkspaceFrame
      progress={(steps.indexOf(step) + 1) / steps.length}
      name={workspace?.name}
      onStop={stop}
    >
      {stepContent()}
    </NewWorkspaceFrame>
  );

  function stepContent() {
    // The other steps need a record, so without one this step shows whatever the state says. It
    // also stays after keep has stored the new workspace, until onDone moves the step on.
    if (!workspace || step === "name") {
      return <NewWorkspaceCreateStep {...{ session, emails, workspace }} onCreated={keep} onDone={goOn} />;
    }
    switch (step) {
      case "slack":
        return (
          slack && (
            <SlackImportScreen
              source={slack}
              workspace={workspace}
              onDone={() => goOn()}
              onImported={() => {
                // Takes “slack” out before adding it at the end, so importing twice doesn't list
                // it twice.
                const others = setup.apps.filter((app) => app !== "slack");
                goTo(nextStep, choose({ ...setup, apps: [...others, "slack"] }));
              }}
            />
          )
        );
      // Invitations only update the record and the person stays here. The way to Slack goes back a
      // step, from which the next one is “people” again, or the review if they came from there.
      case "people":
        return (
          <NewWorkspacePeopleStep
            {...{ session, workspace, slack }}
            onInvited={keep}
            onSlackInvite={() => goTo("slack")}
            onDone={() => goOn()}
          />
        );
      case "tools":
        return (
          <NewWorkspaceToolsStep
            {...{ catalog, failed }}
            value={setup}
            onChange={(chosen) => update(choose(chosen))}
            onRetry={retry}
            onDone={() => goOn()}
          />
        );
      case "defaults":
        return <NewWorkspaceDefaultsStep {...{ session, workspace }} onDone={goOn} />;
      case "color":
        return <WorkspaceColorStep {...{ session, workspace }} screen="NewWorkspace" onDone={goOn} />;
      // The review. Editing sets reviewing along with the step, and nothing in the flow sets it
      // back, so each later edit returns here too.
      default:
        return (
          <NewWorkspaceReviewStep
            {...{ session, workspace, catalog }}
            apps={setup.apps}
            onEdit={(edited) => goTo(edited, { reviewing: true })}
            onDone={(openConnectors) => finish(workspace.id, openConnectors)}
          />
        );
    }
  }
}

type Saving = Pick<NewWorkspaceFlowProps, "session" | "progress"> &
  Readonly<{ state: NewWorkspaceFlowState; nextStep: NewWorkspaceStep }>;

/** Keeps on the device how far the person is, until the returned function forgets it. */
function useSaveNewWorkspaceProgress({ session, progress, state, nextStep }: Saving): () => void {
  const { workspace, setup, reviewing } = state;
  const accountId = progressAccountId(session);
  // The effect below depends on the id alone, so a new record of the same workspace, with another
  // name say, doesn't save again.
  const workspaceId = workspace?.id;
  // The name is the workspace's already.
  const step = state.step === "name" ? nextStep : state.step;
  // What still answers while the dialog fades out must not bring the flow back.
  const hasEnded = useRef(false);

  // Clears the store only if what it holds belongs to this session's account; another account's
  // progress stays.
  const forget = useCallback(() => {
    if (savedProgressOfAccount(session, progress)) progress.set(null);
  }, [session, progress]);

  useEffect(() => {
    if (hasEnded.current) return;
    // Until a workspace exists there is nothing to resume, so older progress is dropped. The order
    // of 2 is what savedStep looks for: without it, a saved “color” would resume at “slack”.
    if (workspaceId === undefined) forget();
    else progress.set({ accountId, workspaceId, order: 2, step, reviewing, setup: copyOf(setup) });
  }, [progress, forget, accountId, workspaceId, step, reviewing, setup]);

  return () => {
    // Set before forgetting, so that an effect of a later render finds it and doesn't save again.
    // As a ref it holds at once, without a render.
    hasEnded.current = true;
    forget();
  };
}

/**
 * Names each field, so a new one in the setup isn't saved until it is added here. The arrays are
 * copied, so the stored progress shares none with the state.
 */
function copyOf({ apps, abilities, defaults, codingModel }: WorkspaceSetup): NewWorkspaceProgress["setup"] {
  return { apps: [...apps], abilities: [...abilities], defaults: [...defaults], codingModel };
}
