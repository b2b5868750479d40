/** Uploaded files in a hosted project. Few players ever send one, so the client's code for them comes with the first. */
import { FirebaseApp } from 'firebase/app';
import { DocumentError, DocumentErrorCode, isPathSegment } from '../documents';
import { Files } from '../files';

/**
 * Left to itself the client would keep trying for minutes. When this time is up it fails with
 * 'storage/retry-limit-exceeded', which callers see as 'unavailable'.
 */
const TRIES_FOR_MS = 10_000;

/**
 * A code that is missing here becomes 'internal'.
 */
const CODES: Record<string, DocumentErrorCode> = {
  'storage/invalid-format': 'invalid-argument',
  'storage/object-not-found': 'not-found',
  'storage/quota-exceeded': 'resource-exhausted',
  'storage/retry-limit-exceeded': 'unavailable',
  'storage/unauthenticated': 'permission-denied',
  'storage/unauthorized': 'permission-denied',
};

/**
 * This import is a type only and loads nothing when the program runs.
 */
type Client = typeof import('firebase/storage');
type Place = ReturnType<Client['ref']>;

/**
 * The three operations differ only in the work they hand to `at`, which checks the path, loads the
 * client and translates errors.
 */
export class HostedFiles extends Files {
  private readonly project: FirebaseApp;

  constructor(project: FirebaseApp) {
    super();
    this.project = project;
  }

  upload(path: readonly string[], base64: string, contentType: string): Promise<string> {
    return this.at(path, async ({ uploadString, getDownloadURL }, place) => {
      await uploadString(place, base64, 'base64', { contentType });
      return getDownloadURL(place);
    });
  }

  address(path: readonly string[]): Promise<string> {
    return this.at(path, ({ getDownloadURL }, place) => getDownloadURL(place));
  }

  delete(path: readonly string[]): Promise<void> {
    return this.at(path, ({ deleteObject }, place) => deleteObject(place));
  }

  private async at<T>(path: readonly string[], work: (client: Client, place: Place) => Promise<T>): Promise<T> {
    // This check stays outside the `try`. Inside, its own code 'invalid-argument' would be looked
    // up in `CODES`, not be found there, and come out as 'internal'.
    if (!path.every(isPathSegment)) throw new DocumentError('invalid-argument', 'No file can have this path');
    try {
      const client = await import('firebase/storage');
      const storage = client.getStorage(this.project);
      // Both limits are set before the work starts, because uploads and other operations each have
      // their own.
      storage.maxOperationRetryTime = storage.maxUploadRetryTime = TRIES_FOR_MS;
      return await work(client, client.ref(storage, path.join('/')));
    } catch (error) {
      // 'storage/unauthorized' becomes 'permission-denied', for example, while an error without a
      // code counts as 'unavailable'.
      const { code, message } = error as { code?: string; message: string };
      // Without a connection the client's code doesn't come, and that has no code of its own.
      throw new DocumentError(code ? (CODES[code] ?? 'internal') : 'unavailable', message);
    }
  }
}
