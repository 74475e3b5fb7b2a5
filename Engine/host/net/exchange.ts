import type { HttpClient, HttpRequest } from '../../../platform/http';

/** From the start of a request to the response status. */
const RESPONSE_TIMEOUT_MS = 15_000;
/** For reading the body: a server that stalls there must not block the game's records. */
const BODY_TIMEOUT_MS = 60_000;

/** The response, or an error message for the player. */
export async function exchange(
  http: HttpClient,
  url: string,
  request: HttpRequest,
): Promise<{ readonly status: number; readonly text: string } | string> {
  const abort = new AbortController();
  const giveUp = () => abort.abort();
  try {
    const { signal } = abort;
    const response = await within(RESPONSE_TIMEOUT_MS, giveUp, () => http(url, { ...request, signal }));
    const text = await within(BODY_TIMEOUT_MS, giveUp, () => response.text());
    return { status: response.status, text };
  } catch {
    return abort.signal.aborted ? 'The server took too long to answer.' : 'Could not reach the server.';
  }
}

async function within<T>(limitMs: number, giveUp: () => void, work: () => Promise<T>): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const late = new Promise<never>((_, reject) => {
    timer = setTimeout(() => {
      giveUp();
      reject(new Error('Too late.'));
    }, limitMs);
  });
  try {
    return await Promise.race([work(), late]);
  } finally {
    clearTimeout(timer);
  }
}
