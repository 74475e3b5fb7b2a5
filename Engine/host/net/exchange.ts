import type { HttpClient, HttpRequest } from '../../../platform/http';
import { within } from '../within';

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
    const response = await within(RESPONSE_TIMEOUT_MS, () => http(url, { ...request, signal }), giveUp);
    const text = await within(BODY_TIMEOUT_MS, () => response.text(), giveUp);
    return { status: response.status, text };
  } catch {
    return abort.signal.aborted ? 'The server took too long to answer.' : 'Could not reach the server.';
  }
}
