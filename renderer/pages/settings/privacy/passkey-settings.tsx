/*
 * Lists the passkeys of an account and lets the person add one, remove one or remove them all. The
 * inventory comes from the parent, and each change goes back to it through one shared mutation, so
 * the rows know what is running and block each other. A removal is first asked about in a dialog,
 * which is checked against the current list on each render. What went wrong is worked out in one
 * place and shown below the group, and it is also handed to the hook for failures that nobody sees
 * here.
 */
import { useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useHasBeenTrue } from "@/renderer/design/foundation/hooks/use-has-been-true";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { DeleteIcon, KeyIcon } from "@/renderer/design/foundation/icons/icons";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { isAbortError } from "@/renderer/platform/async/abort";
import { formatDayOf } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";
import type { PasskeyRecord } from "@/renderer/platform/security/passkey-manager";
import { describePasskeyFailure } from "@/renderer/platform/security/security-texts";

const log = createLogger("settings");

/** A removal that worked signs the person out. */
export type PasskeyManagement = Readonly<{
  inventory: PasskeyInventory;
  retry(): void;
  add(): Promise<void>;
  remove(id: string): Promise<void>;
  removeAll(): Promise<void>;
}>;

export type PasskeyInventory = Readonly<
  { kind: "known"; passkeys: readonly PasskeyRecord[] } | { kind: "checking" | "unavailable" }
>;

/**
 * Says what was asked for, as data. The mutation keeps it, which lets the rows find the one that
 * is loading and the message tell a removal from an addition.
 */
type Change = Readonly<{ kind: "add" | "remove-all" } | { kind: "remove"; id: string }>;

export function PasskeySettings(management: PasskeyManagement) {
  const { inventory, retry } = management;
  const track = useTrackAction();
  const tellUnseen = useUnseenFailure();
  // Two clicks can come before a render has disabled the button, so it takes more than the
  // disabled state to keep a second change from starting.
  const changing = useSingleMutation({
    run: (change: Change) => perform(management, change),
    onError(error, change) {
      if (!isAbortError(error)) log.error("A passkey change failed", { error });
      // hasOwn is declared further down. That works because this callback runs after the render,
      // when the constant has its value.
      const message = failureText(change, error, hasOwn);
      tellUnseen({ message, detail: rendererCopy["settings.passkeys.title"], error });
    },
  });
  const start = (change: Change) => changing.mutate(change);
  // The variables outlive the change they belong to, so they count as running only while it is
  // pending.
  const running = changing.isPending ? changing.variables : undefined;
  const { error, variables: changed } = changing;
  // Only a passkey can remove one, and theirs may be on a computer that is lost.
  const lacksOne = useHasBeenTrue(error !== null && changed?.kind !== "add");
  // Without a passkey of this device the adding row shows at once. With one, it shows only after a
  // removal has failed, and lacksOne then keeps it there when the next change resets the error.
  const hasOwn = inventory.kind === "known" && inventory.passkeys.some(({ isOwn }) => isOwn);

  return (
    <>
      <OptionGroup title={rendererCopy["settings.passkeys.title"]}>
        {inventory.kind === "checking" && <Row busy title={rendererCopy["settings.passkeys.checking"]} />}
        {inventory.kind === "unavailable" && (
          <Row
            title={rendererCopy["settings.passkeys.load_failed"]}
            action={
              <Button variant="secondary" size="small" onClick={track("retry", retry)}>
                {rendererCopy["common.action.retry"]}
              </Button>
            }
          />
        )}
        {inventory.kind === "known" && <PasskeyRows {...{ passkeys: inventory.passkeys, running, start }} />}
        {inventory.kind === "known" && (lacksOne || !hasOwn) && <AddingRow {...{ running, start }} />}
      </OptionGroup>
      <ValidationMessage>{error && changed && failureText(changed, error, hasOwn)}</ValidationMessage>
    </>
  );
}

/**
 * Turns { kind: "remove", id: "b" } into remove("b"). The promise is handed back so that the
 * change stays pending, and fails, along with the call.
 */
function perform({ add, remove, removeAll }: PasskeyManagement, change: Change): Promise<void> {
  if (change.kind === "remove") return remove(change.id);
  return change.kind === "add" ? add() : removeAll();
}

/** Whoever closes the system's sheet knows why nothing changed, unless it had no passkey to sign with. */
function failureText({ kind }: Change, error: Error, hasOwn: boolean): string | undefined {
  // Covers removing one as well as all, which share their message.
  const isRemoval = kind !== "add";
  // An aborted removal with hasOwn false says that it needs a passkey of this device; with hasOwn
  // true, or for an addition, the result is undefined and no message shows.
  if (isAbortError(error))
    return isRemoval && !hasOwn ? rendererCopy["settings.passkeys.removal_needs_own"] : undefined;
  return isRemoval ? rendererCopy["settings.profile.passkey_remove.failed"] : describePasskeyFailure(error);
}

type Changing = Readonly<{
  /** One change at a time. */
  running: Change | undefined;
  /**
   * Gives nothing back to wait for: a failure reaches the person through the mutation.
   */
  start(change: Change): void;
}>;

function AddingRow({ running, start }: Changing) {
  const track = useTrackAction();
  return (
    <Row
      leading={<KeyIcon size={18} />}
      title={rendererCopy["settings.passkeys.touch_id"]}
      detail={rendererCopy["settings.passkeys.touch_id_detail"]}
      action={
        <Button
          variant="secondary"
          size="small"
          loading={running?.kind === "add"}
          disabled={running !== undefined}
          onClick={track("add_passkey", () => start({ kind: "add" }))}
        >
          {rendererCopy["settings.passkeys.add"]}
        </Button>
      }
    />
  );
}

type RowsProps = Changing & Readonly<{ passkeys: readonly PasskeyRecord[] }>;

/**
 * Keeps the records that the question is about, not just that one is open, so a list that changes
 * meanwhile can be compared with what the person was asked.
 */
function PasskeyRows({ passkeys, running, start }: RowsProps) {
  const track = useTrackAction();
  /** Those that the question is about. */
  const [asked, setAsked] = useState<readonly PasskeyRecord[]>();
  // Goes by the last question, so the dialog keeps its wording when asked is emptied: after one
  // about two passkeys it still speaks of several.
  const isAboutSeveral = (useLastDefined(asked)?.length ?? 0) > 1;
  // With Laptop and Phone listed and Phone asked about, this is [Phone]. Once Phone has left the
  // list it is empty, even though asked still has the record.
  const remaining = passkeys.filter(({ id }) => asked?.some((each) => each.id === id));
  // Undefined when nothing asked about is left, which takes the question back during the render.
  // That can't loop, as asked is then undefined and the condition false.
  const [first] = remaining;
  // Also true for one passkey that is the last: 1 of 1, so confirming starts "remove-all". If all
  // of two were asked about and a third arrives, 2 of 3 is not all, and the question closes before
  // the third could go with them.
  const areAll = remaining.length === passkeys.length;
  // Another device has removed them, or added one that would go with them all.
  if (asked && (!first || (remaining.length > 1 && !areAll))) setAsked(undefined);
  const isBusy = running !== undefined;
  // During "remove-all" each row shows as loading; during "remove" only the one with that id does,
  // while isBusy disables the others.
  const isRemoving = (id: string) =>
    running?.kind === "remove-all" || (running?.kind === "remove" && running.id === id);
  return (
    <>
      {passkeys.map((passkey) => (
        <Row
          key={passkey.id}
          leading={<KeyIcon size={18} />}
          title={passkey.name}
          detail={detailOf(passkey)}
          action={
            <Button
              variant="secondary"
              size="small"
              aria-label={rendererCopy["settings.passkeys.remove_named"]({ name: passkey.name })}
              loading={isRemoving(passkey.id)}
              disabled={isBusy}
              onClick={track("remove_passkey", () => setAsked([passkey]))}
            >
              {rendererCopy["settings.passkeys.remove"]}
            </Button>
          }
        />
      ))}
      {passkeys.length > 1 && (
        <Row
          tone="destructive"
          leading={<DeleteIcon size={18} />}
          title={rendererCopy["settings.passkeys.remove_all"]}
          disabled={isBusy}
          busy={running?.kind === "remove-all"}
          onClick={track("remove_all_passkeys", () => setAsked(passkeys))}
        />
      )}
      <RemovalQuestion
        open={asked !== undefined}
        onOpenChange={() => setAsked(undefined)}
        isAboutSeveral={isAboutSeveral}
        // The last one takes what the service keeps for passkeys along.
        onConfirm={() => first && start(areAll ? { kind: "remove-all" } : { kind: "remove", id: first.id })}
      />
    </>
  );
}

type QuestionProps = Readonly<{
  open: boolean;
  /**
   * The list ignores the argument and takes any report as a close; opening happens only through
   * its rows.
   */
  onOpenChange(open: boolean): void;
  isAboutSeveral: boolean;
  onConfirm(): void;
}>;

function RemovalQuestion({ isAboutSeveral, onConfirm, ...state }: QuestionProps) {
  const track = useTrackAction();
  // Also the stem of the tracked names, as in "remove_passkey_confirm", so the answer is tracked
  // under the same action as the click that asked.
  const action = isAboutSeveral ? "remove_all_passkeys" : "remove_passkey";
  const [title, confirmLabel] = isAboutSeveral
    ? ([
        rendererCopy["settings.passkeys.remove_all_title"],
        rendererCopy["settings.passkeys.remove_all_action"],
      ] as const)
    : ([
        rendererCopy["settings.passkeys.remove_title"],
        rendererCopy["settings.profile.passkey_remove.action"],
      ] as const);
  return (
    <ConfirmDialog
      {...state}
      title={title}
      description={rendererCopy["settings.profile.passkey_remove.message"]}
      confirmLabel={confirmLabel}
      onConfirm={track(`${action}_confirm`, onConfirm)}
      onCancel={track(`${action}_cancel`)}
    />
  );
}

/** All have the same name. The service's own words for a date that this build can't read would help nobody. */
function detailOf({ isOwn, createdAt, lastUsedAt }: PasskeyRecord): string {
  // A date that can't be read gives nothing to show, so with "soon" as the last use that part is
  // missing and the day of adding stands alone.
  const added = formatDayOf(createdAt);
  const lastUsed = formatDayOf(lastUsedAt);
  // Missing parts are filtered out before the join, so no separator is left at either end or
  // doubled.
  return [
    isOwn && rendererCopy["group_call.this_device"],
    added && rendererCopy["settings.passkeys.added"]({ date: added }),
    lastUsed && rendererCopy["settings.passkeys.last_used"]({ date: lastUsed }),
  ]
    .filter(Boolean)
    .join(" · ");
}
