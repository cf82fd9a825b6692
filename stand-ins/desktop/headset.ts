let isMuted = false;
let take: ((muted: boolean) => void) | undefined;

/** The client's own module takes the presses on a headset while a call is on. */
export const inputMute = {
  observeInputMute(listener: (muted: boolean) => void) {
    take = listener;
    return () => {
      if (take === listener) take = undefined;
    };
  },
  setInputMuted(muted: boolean): void {
    isMuted = muted;
  },
};

export const headset = {
  isHeadsetMuted: () => isMuted,
  pressHeadset(): void {
    if (!take) throw new Error("Cannot Control Mic: no call takes the headset’s press.");
    isMuted = !isMuted;
    take(isMuted);
  },
};
