/*
 * Exercises the noise filter in a real browser, with generated hiss in place of a microphone and
 * the level meters as the ear. The tests tell filtered from unfiltered sound by loudness alone,
 * and ask the track for its processor to see whether a filter is still attached. They cover a
 * working filter, one that breaks down, one that can't be loaded, and whether a finished call can
 * be garbage collected.
 */
import { LocalAudioTrack } from "livekit-client";
import { expect, onTestFinished, test, vi } from "vitest";
import { cdp, userEvent } from "vitest/browser";
import { createLevelMeters } from "./level-meters";
import { closeFilteredAudio, FILTER_SAMPLE_RATE, filterNoise } from "./noise-filter";

/** A microphone in a room that hisses. */
async function hearNoise() {
  // A page makes no sound before it was pressed, not even for itself.
  await userEvent.click(document.body);
  const context = new AudioContext({ sampleRate: FILTER_SAMPLE_RATE });
  onTestFinished(() => context.close());
  // As many samples as the rate has per second, so the loop lasts one second.
  const buffer = new AudioBuffer({ length: FILTER_SAMPLE_RATE, sampleRate: FILTER_SAMPLE_RATE });
  const samples = buffer.getChannelData(0);
  // Values are spread evenly between -0.2 and 0.2, whose root mean square is 0.2 / √3, about
  // 0.115. That is just above the 0.1 by which the tests recognise unfiltered hiss.
  for (let index = 0; index < samples.length; index++) samples[index] = (Math.random() - 0.5) * 0.4;
  const hiss = new AudioBufferSourceNode(context, { buffer, loop: true });
  const output = new MediaStreamAudioDestinationNode(context);
  hiss.connect(output);
  hiss.start();
  const [capture] = output.stream.getAudioTracks() as [MediaStreamTrack];
  const microphone = new LocalAudioTrack(capture, undefined, false, context);
  onTestFinished(() => microphone.stop());
  // The track is asked for at each measurement, so the meter moves along when filtering puts
  // another one in its place.
  const meters = createLevelMeters(context, () => microphone.mediaStreamTrack);
  return { context, microphone, level: () => meters.level("me") };
}

test("a filtered microphone hisses less, and one whose filter breaks down is heard as it is", async () => {
  const { context, microphone, level } = await hearNoise();
  await expect.poll(level).toBeGreaterThan(0.1);
  // The filter's node is not handed out, so it is caught as the object on which connect is called.
  const connect = vi.spyOn(AudioNode.prototype, "connect");
  await filterNoise(microphone, context);
  const filter = connect.mock.contexts.find((node) => node instanceof AudioWorkletNode);
  connect.mockRestore();
  // A hiss as even as this one is only halved. A filter that makes silence would be none.
  const isFiltered = (loudness: number) => loudness > 0.01 && loudness < 0.08;
  await expect.poll(() => isFiltered(level())).toBe(true);
  // At once, with whatever the filter still holds.
  await microphone.mute();
  expect(microphone.mediaStreamTrack.enabled).toBe(false);
  await microphone.unmute();
  await expect.poll(() => isFiltered(level())).toBe(true);
  // It gives out nothing but silence from then on.
  filter?.dispatchEvent(new Event("processorerror"));
  // Only the unfiltered hiss is this loud, so silence or a filter still at work would fail here.
  await expect.poll(level).toBeGreaterThan(0.1);
  expect(microphone.getProcessor()).toBeUndefined();
});

test("a microphone without a filter is heard as it is", async () => {
  const { context, microphone, level } = await hearNoise();
  // The request succeeds but brings a web page instead of what the filter needs. filterNoise must
  // still resolve and leave the microphone without a processor.
  vi.spyOn(window, "fetch").mockResolvedValueOnce(new Response("<!doctype html>"));
  await filterNoise(microphone, context);
  expect(microphone.getProcessor()).toBeUndefined();
  await expect.poll(level).toBeGreaterThan(0.1);
});

test("nothing of a filtered call stays once it is over", async () => {
  await userEvent.click(document.body);
  // The microphone is created in a function of its own, so that no variable of this test keeps it
  // alive.
  const call = await endFilteredCall();
  const isGone = async () => {
    // Collection is forced through the DevTools protocol, and polling repeats it because
    // references may be let go of later.
    await cdp().send("HeapProfiler.collectGarbage");
    return call.deref() === undefined;
  };
  await expect.poll(isGone).toBe(true);
});

async function endFilteredCall(): Promise<WeakRef<LocalAudioTrack>> {
  const context = new AudioContext({ sampleRate: FILTER_SAMPLE_RATE });
  const output = new MediaStreamAudioDestinationNode(context);
  const [capture] = output.stream.getAudioTracks() as [MediaStreamTrack];
  const microphone = new LocalAudioTrack(capture, undefined, false, context);
  await filterNoise(microphone, context);
  // Without a filter in place, the test would pass without having shown anything about it.
  expect(microphone.getProcessor()).toBeDefined();
  microphone.stop();
  await closeFilteredAudio(context);
  // A weak reference lets the caller ask about the track without holding on to it.
  return new WeakRef(microphone);
}
