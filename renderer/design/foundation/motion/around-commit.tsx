import { Component, type ReactNode } from "react";

type Props = Readonly<{
  /** Runs while the document is still as it was. What it returns runs once the document has changed. */
  before(): (() => void) | undefined;
  children?: ReactNode;
}>;

/** A class, because no hook runs between a render and its changes to the document. */
export class AroundCommit extends Component<Props> {
  override getSnapshotBeforeUpdate() {
    return this.props.before() ?? null;
  }

  override componentDidUpdate(_props: Props, _state: unknown, after: (() => void) | null) {
    after?.();
  }

  override render() {
    return this.props.children;
  }
}
