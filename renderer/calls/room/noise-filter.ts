import { RnnoiseWorkletNode } from "@sapphi-red/web-noise-suppressor";
import filterUrl from "@sapphi-red/web-noise-suppressor/rnnoise_simd.wasm?url";
import workletUrl from "@sapphi-red/web-noise-suppressor/rnnoiseWorklet.js?url";
import {
  type LocalAudioTrack,
  type ProcessorOptions,
  type Track,
  TrackEvent,
  type TrackProcessor,
} from "livekit-client";
import { createLogger } from "@/packages/log/logger";

const log = createLogger("call-room");

const OPEN_PORTS_URL = new URL("./open-processor-ports.js?no-inline", import.meta.url).href;

/** The only rate that the filter knows. */
export const FILTER_SAMPLE_RATE = 48_000;

/** Takes the noise out of a microphone. Without the filter the call goes on with all that it hears. */
export async function filterNoise(microphone: LocalAudioTrack, context: AudioContext): Promise<void> {
  if (microphone.getProcessor()) return;
  const complain = (error: unknown) => {
    if (!microphone.isStopped) log.warning("Could not filter the microphone's noise", { error });
  };
  try {
    // A context that may not run yet would make silence.
    await context.resume();
    const filter = await createNoiseFilter(context, (error) => {
      complain(error);
      microphone.stopProcessor().catch(complain);
    });
    // The library turns off only what goes in. What is in the filter by then would still be heard.
    const followMute = () => {
      if (filter.processedTrack) filter.processedTrack.enabled = !microphone.isMuted;
    };
    microphone.on(TrackEvent.Muted, followMute).on(TrackEvent.Unmuted, followMute);
    followMute();
    if (microphone.isStopped) await filter.destroy();
    else await microphone.setProcessor(filter);
  } catch (error) {
    complain(error);
  }
}

/** When the filters that were stopped have ended, each in the audio's own thread. */
const endings = new WeakMap<AudioContext, Promise<void>>();

/**
 * Closes the context in which a filter ran, once that has been stopped. A worklet ends only while its audio runs on:
 * closed at once, it would keep its thread and all of the call's room for as long as the page lives.
 */
export async function closeFilteredAudio(context: AudioContext): Promise<void> {
  if (context.state === "running") await endings.get(context);
  await context.close();
}

/** `onFailure` hears when it breaks down while it runs, and gives out nothing but silence. */
async function createNoiseFilter(
  context: AudioContext,
  onFailure: (error: Error) => void,
): Promise<TrackProcessor<Track.Kind.Audio>> {
  const [wasmBinary] = await Promise.all([loadFilter(), loadProcessor(context)]);
  const filter = new RnnoiseWorkletNode(context, { maxChannels: 1, wasmBinary });
  const output = new MediaStreamAudioDestinationNode(context, { channelCount: 1 });
  filter.addEventListener("processorerror", () => onFailure(new Error("The noise filter has stopped")));
  filter.connect(output);
  const hasEnded = new Promise<void>((resolve) => {
    filter.port.onmessage = () => resolve();
    filter.addEventListener("processorerror", () => resolve());
  });
  let input: MediaStreamAudioSourceNode | undefined;

  async function listenTo({ track }: Pick<ProcessorOptions<Track.Kind.Audio>, "track">): Promise<void> {
    input?.disconnect();
    input = new MediaStreamAudioSourceNode(context, { mediaStream: new MediaStream([track]) });
    input.connect(filter);
  }

  return {
    name: "noise-filter",
    processedTrack: output.stream.getAudioTracks()[0],
    init: listenTo,
    restart: listenTo,
    async destroy() {
      input?.disconnect();
      filter.disconnect();
      filter.destroy();
      endings.set(context, hasEnded);
    },
  };
}

async function loadProcessor({ audioWorklet }: AudioContext): Promise<void> {
  await audioWorklet.addModule(OPEN_PORTS_URL);
  await audioWorklet.addModule(workletUrl);
}

async function loadFilter(): Promise<ArrayBuffer> {
  const response = await fetch(filterUrl);
  const binary = await response.arrayBuffer();
  // Out of anything else the worklet makes silence, without a word.
  if (!WebAssembly.validate(binary)) throw new Error("The noise filter couldn't be loaded");
  return binary;
}
