import { audioDeviceConstraint } from "./audio-devices";
import { createLevelMeter } from "./level-meter";

const RECORDING_MIME_TYPE = "audio/webm;codecs=opus";
const RECORDING_BITS_PER_SECOND = 32_000;

export type MicrophoneRecording = Readonly<{
  /** The loudness now, from 0 to 1, and 0 once the recording is over. */
  level(): number;
  stop(): Promise<RecordedClip>;
  /** Keeps nothing. */
  cancel(): void;
}>;

export type RecordedClip = Readonly<{ clip: Blob; filename: string }>;

/**
 * A recording that ends by itself: with the recorder's error, or without one when the microphone is gone. What was said
 * until then can still be had by calling `stop` at once. Never called after `stop` or `cancel`.
 */
export type OnRecordingEnd = (error?: unknown) => void;

/** Records speech, from the system's default microphone unless one is named. */
export async function recordMicrophone(
  onEnd: OnRecordingEnd,
  microphoneId?: string,
): Promise<MicrophoneRecording> {
  const stream = await navigator.mediaDevices.getUserMedia({
    audio: {
      channelCount: 1,
      echoCancellation: true,
      noiseSuppression: true,
      ...audioDeviceConstraint(microphoneId),
    },
  });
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

type Needs = Readonly<{
  stream: MediaStream;
  recorder: MediaRecorder;
  level(): number;
  release(): void;
  onEnd: OnRecordingEnd;
}>;

function startRecording({ stream, recorder, level, release, onEnd }: Needs): MicrophoneRecording {
  const chunks: Blob[] = [];
  let isOver = false;

  for (const track of stream.getTracks()) track.addEventListener("ended", () => isOver || onEnd());
  recorder.addEventListener("dataavailable", ({ data }) => data.size > 0 && chunks.push(data));
  recorder.addEventListener("error", ({ error }) => {
    if (isOver) return;
    isOver = true;
    release();
    onEnd(error);
  });
  recorder.start();

  return {
    level: () => (isOver ? 0 : level()),
    async stop() {
      if (isOver) throw new Error("The recording is over");
      isOver = true;
      try {
        await endOf(recorder);
      } finally {
        release();
      }
      const clip = new Blob(chunks, { type: recorder.mimeType });
      return { clip, filename: `${crypto.randomUUID()}.webm` };
    },
    cancel() {
      if (isOver) return;
      isOver = true;
      if (recorder.state !== "inactive") recorder.stop();
      release();
    },
  };
}

function endOf(recorder: MediaRecorder): Promise<void> {
  return new Promise((resolve, reject) => {
    recorder.addEventListener("stop", () => resolve());
    recorder.addEventListener("error", ({ error }) => reject(error));
    // One that has just lost its microphone is stopping already.
    if (recorder.state !== "inactive") recorder.stop();
  });
}
