/*
 * Sets up the WebRTC connections for calls' media, which use only the loopback address and offer
 * Opus for sound and VP8 for pictures. Their owners share one `Network` object, whose flag
 * simulates a lost network.
 */
import {
  RTCPeerConnection,
  RTCRtpCodecParameters,
  RTCRtpHeaderExtensionParameters,
  RTP_EXTENSION_URI,
} from "werift";

const LOOPBACK = "127.0.0.1";
const OPUS = { mimeType: "audio/OPUS", clockRate: 48_000, channels: 2 };
const VP8 = { mimeType: "video/VP8", clockRate: 90_000 };
const { sdesMid, sdesRTPStreamID, audioLevelIndication } = RTP_EXTENSION_URI;

/** While it is cut, nothing arrives and nothing leaves. */
export type Network = { isCut: boolean };

/** Reaches this computer alone, and asks no server for its own address. */
export function openLoopbackConnection(network: Network): RTCPeerConnection {
  return new RTCPeerConnection({
    iceServers: [],
    iceLite: true,
    iceUseIpv4: false,
    iceUseIpv6: false,
    iceAdditionalHostAddresses: [LOOPBACK],
    iceInterfaceAddresses: { udp4: LOOPBACK },
    // Reads the flag anew at each call, so a cut also reaches connections that are already open.
    // That works only as long as the shared object is changed in place and not replaced.
    iceFilterStunResponse: (_message, [address]) => address === LOOPBACK && !network.isCut,
    bundlePolicy: "max-bundle",
    codecs: {
      audio: [new RTCRtpCodecParameters(OPUS)],
      video: [
        new RTCRtpCodecParameters({
          ...VP8,
          rtcpFeedback: [{ type: "nack" }, { type: "nack", parameter: "pli" }, { type: "goog-remb" }],
        }),
      ],
    },
    headerExtensions: {
      audio: extensions(sdesMid, audioLevelIndication),
      video: extensions(sdesMid, sdesRTPStreamID),
    },
  });
}

function extensions(...uris: string[]): RTCRtpHeaderExtensionParameters[] {
  // Wraps each address of an extension in the form that the connection's settings take.
  return uris.map((uri) => new RTCRtpHeaderExtensionParameters({ uri }));
}
