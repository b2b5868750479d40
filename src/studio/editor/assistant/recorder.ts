/** Records what somebody says, and lets go of the microphone when it ends. */
export class Recorder {
  private readonly stream: MediaStream;
  private readonly media: MediaRecorder;
  private readonly chunks: Blob[] = [];

  /** Fails where there is no microphone, or none for us. */
  static async start(): Promise<Recorder> {
    return new Recorder(await navigator.mediaDevices.getUserMedia({ audio: true }));
  }

  private constructor(stream: MediaStream) {
    this.stream = stream;
    this.media = new MediaRecorder(stream);
    this.media.ondataavailable = ({ data }) => this.chunks.push(data);
    this.media.start();
  }

  stop(): Promise<Blob> {
    const { promise, resolve: ended } = Promise.withResolvers<Blob>();
    this.media.onstop = () => ended(new Blob(this.chunks, { type: 'audio/webm' }));
    this.media.stop();
    for (const track of this.stream.getTracks()) track.stop();
    return promise;
  }
}
