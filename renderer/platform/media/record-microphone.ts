import { audioDeviceConstraint, resolveChosenAudioDevices } from "./audio-devices";
import { createLevelMeter } from "./level-meter";

const RECORDING_MIME_TYPE = "audio/webm;codecs=opus";
const RECORDING_BITS_PER_SECOND = 32_000;
/** How much of the end `soFar` may lack. */
const SLICE_MS = 500;

export type MicrophoneRecording = Readonly<{
  /** The loudness now, from 0 to 1, and 0 once the recording is over. */
  level(): number;
  /** What was recorded until now. */
  soFar(): RecordedClip;
  stop(): Promise<RecordedClip>;
  /** Keeps nothing. */
  cancel(): void;
}>;

export type RecordedClip = Readonly<{ clip: Blob; filename: string }>;

/**
 * A recording that ends by itself: with the recorder's error, or without one when the microphone is gone. `stop` still
 * gives what was said until then. Never called after `stop` or `cancel`.
 */
export type OnRecordingEnd = (error?: unknown) => void;

/** Records speech, from the system's default microphone unless one is named that is there. */
export async function recordMicrophone(
  onEnd: OnRecordingEnd,
  microphoneId?: string,
): Promise<MicrophoneRecording> {
  const stream = await openMicrophone(microphoneId);
  // It only listens, and so needs no speaker.
  const context = new AudioContext({ sinkId: { type: "none" } } as AudioContextOptions);
  const release = () => {
    for (const track of stream.getTracks()) track.stop();
    void context.close();
  };
  try {
    const analyser = new AnalyserNode(context);
    new MediaStreamAudioSourceNode(context, { mediaStream: stream }).connect(analyser);
    const recorder = new MediaRecorder(stream, {
      mimeType: RECORDING_MIME_TYPE,
      audioBitsPerSecond: RECORDING_BITS_PER_SECOND,
    });
    return startRecording({ stream, recorder, level: createLevelMeter(analyser), release, onEnd });
  } catch (error) {
    release();
    throw error;
  }
}

async function openMicrophone(id: string | undefined): Promise<MediaStream> {
  try {
    return await navigator.mediaDevices.getUserMedia({
      audio: {
        channelCount: 1,
        echoCancellation: true,
        noiseSuppression: true,
        ...audioDeviceConstraint(id),
      },
    });
  } catch (error) {
    const { microphone } = await resolveChosenAudioDevices({ microphone: id });
    if (id === microphone) throw error;
    return openMicrophone(undefined);
  }
}

type Needs = Readonly<{
  stream: MediaStream;
  recorder: MediaRecorder;
  level(): number;
  release(): void;
  onEnd: OnRecordingEnd;
}>;

function startRecording({ stream, recorder, level, release, onEnd }: Needs): MicrophoneRecording {
  const chunks: Blob[] = [];
  const filename = `${crypto.randomUUID()}.webm`;
  let isOver = false;
  // One that fails or loses its microphone stops by itself.
  const isStopped = new Promise((resolve) => recorder.addEventListener("stop", resolve, { once: true }));

  for (const track of stream.getTracks()) track.addEventListener("ended", () => isOver || onEnd());
  recorder.addEventListener("dataavailable", ({ data }) => data.size > 0 && chunks.push(data));
  recorder.addEventListener("error", ({ error }) => isOver || onEnd(error));
  recorder.start(SLICE_MS);

  const soFar = () => ({ clip: new Blob(chunks, { type: recorder.mimeType }), filename });
  function end(): void {
    isOver = true;
    if (recorder.state !== "inactive") recorder.stop();
  }

  return {
    level: () => (isOver ? 0 : level()),
    soFar,
    async stop() {
      if (isOver) throw new Error("The recording is over");
      end();
      await isStopped;
      release();
      return soFar();
    },
    cancel() {
      if (isOver) return;
      end();
      release();
    },
  };
}
