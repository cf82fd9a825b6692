/*
 * Shows the bubble burst of a deleted message twice: played in real time through the same call
 * that takes a layer, shapes and sources, and held at a moment chosen on a dial. Both measure a
 * sample message against the layer around it. The held one drives the GPU drawing itself, so it
 * needs a renderer first and builds a new drawing for each moment.
 */
import { type Ref, useEffect, useRef, useState } from "react";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { popBubbles, prepareBubblePop } from "@/renderer/design/foundation/motion/pop-bubbles";
import { type BubbleRenderer, prepareRenderer } from "@/renderer/gpu/bubbles/bubble-renderer";
import { createBurstDrawing } from "@/renderer/gpu/bubbles/burst-drawing";
import { layoutBurst } from "@/renderer/gpu/bubbles/burst-layout";
import { gpuRoot } from "@/renderer/gpu/gpu-root";
import { Dial, Example, GallerySection } from "@/renderer/pages/component-gallery/gallery-section";
import { MessageBubble } from "@/renderer/transcript/bubbles/message-bubble";
import { bubbleShapesOf } from "@/renderer/transcript/motion/bubble-shapes";
import styles from "./bubble-bursts.module.css";

/**
 * The far end of the dial in the held example, in seconds.
 */
const LAST_SECOND = 1.44;
/** One draw simulates no more than this. */
const LONGEST_FRAME = 1 / 15;

export default function BubbleBurstsSection() {
  return (
    <GallerySection
      title="Bubble bursts"
      intro="A deleted message bursts into soap bubbles. Without a graphics card it fades."
    >
      <Example title="Played" layout="bare">
        <PlayedBurst />
      </Example>
      <Example title="Held" layout="bare">
        <HeldBurst />
      </Example>
    </GallerySection>
  );
}

function PlayedBurst() {
  const layer = useRef<HTMLDivElement>(null);
  const message = useRef<HTMLDivElement>(null);
  const [isGone, setGone] = useState(false);
  // Prepares ahead of the first press. `void` drops the result, since an effect may return nothing
  // but a cleanup function.
  useEffect(() => void prepareBubblePop(), []);

  // Shapes are measured at the press, so they fit the layout of that moment.
  function burst() {
    if (!layer.current || !message.current) return;
    popBubbles({
      layer: layer.current,
      shapes: bubbleShapesOf(message.current, layer.current),
      sources: [message.current],
      direction: 1,
      // The message is marked gone at the burst and comes back when the effect is done, so the
      // button can be pressed again.
      onBurst: () => setGone(true),
      onDone: () => setGone(false),
    });
  }

  return (
    <div ref={layer} className={styles.layer}>
      <SampleMessage ref={message} isGone={isGone} />
      <Button variant="secondary" onClick={burst}>
        Burst
      </Button>
    </div>
  );
}

function HeldBurst() {
  const layer = useRef<HTMLDivElement>(null);
  const message = useRef<HTMLDivElement>(null);
  const [renderer, setRenderer] = useState<BubbleRenderer>();
  const [seconds, setSeconds] = useState(0.3);

  // Without a GPU root the renderer stays undefined, the drawing effect below returns early and no
  // canvas is added.
  useEffect(() => {
    void gpuRoot().then(async (root) => root && setRenderer(await prepareRenderer(root)));
  }, []);

  useEffect(() => {
    if (!layer.current || !message.current || !renderer) return;
    const { clientWidth: width, clientHeight: height } = layer.current;
    const layout = layoutBurst(bubbleShapesOf(message.current, layer.current), 1, { width, height });
    if (!layout) return;
    const drawing = createBurstDrawing(renderer, layout);
    // The simulation has to be walked up to the chosen moment in short steps. For 0.3 seconds it
    // draws at 0, 0.067, 0.133, 0.2 and 0.267, and the call after the loop lands exactly on 0.3.
    for (let time = 0; time < seconds; time += LONGEST_FRAME) drawing.draw(time);
    drawing.draw(seconds);
    layer.current.append(drawing.canvas);
    // React runs this before the next drawing is made and on unmount, so each drawing is disposed
    // of once the dial moves on.
    return drawing.dispose;
  }, [renderer, seconds]);

  return (
    <div ref={layer} className={styles.layer}>
      <SampleMessage ref={message} isGone={seconds >= 0.075} />
      <Dial
        label={`At ${seconds.toFixed(2)} seconds`}
        max={LAST_SECOND}
        step={0.01}
        value={seconds}
        onValueChange={setSeconds}
      />
    </div>
  );
}

function SampleMessage({ ref, isGone }: Readonly<{ ref: Ref<HTMLDivElement>; isGone: boolean }>) {
  // `undefined` removes the attribute. A plain false would be written out as data-gone="false",
  // and a selector that tests for its presence would still match.
  return (
    <div ref={ref} className={styles.message} data-gone={isGone || undefined}>
      <MessageBubble sender="own">The ferry leaves at nine. Shall we meet at the harbour?</MessageBubble>
    </div>
  );
}
