import { nativeBridge } from './native';

export interface HttpRequest {
  readonly method?: string;
  readonly headers?: Readonly<Record<string, string>>;
  readonly body?: string;
  /** Aborting it rejects the request, until the response status has arrived. */
  readonly signal?: AbortSignal;
}

export interface HttpResponse {
  readonly status: number;
  /** Whether the status is from 200 to 299. */
  readonly ok: boolean;
  text(): Promise<string>;
}

/** Rejects only when there was no response. */
export type HttpClient = (url: string, request?: HttpRequest) => Promise<HttpResponse>;

/** The network of this device, or null where there is none. */
export function openHttp(): HttpClient | null {
  return typeof fetch === 'undefined' ? null : (url, request) => fetch(url, request);
}

/** A fake server: `respond` returns the status and the body, or throws to simulate being unreachable. */
export function memoryHttp(
  respond: (url: string, request: HttpRequest) => MemoryResponse | Promise<MemoryResponse>,
): HttpClient {
  return async (url, request = {}) => {
    const { signal } = request;
    signal?.throwIfAborted();
    const aborted = new Promise<never>((_, reject) => {
      signal?.addEventListener('abort', () => reject(signal.reason));
    });
    const response = (async () => respond(url, request))();
    const { status, body = '' } = await Promise.race([response, aborted]);
    return { status, ok: status >= 200 && status < 300, text: async () => body };
  };
}

interface MemoryResponse {
  readonly status: number;
  readonly body?: string;
}

export interface DownloadProgress {
  readonly bytes: number;
  /** 0 when the server has not sent it. */
  readonly contentLength: number;
}

/** Downloads a URL to a cache file, replacing an older one, and resolves to the file's path. */
export type Download = (
  url: string,
  fileName: string,
  onProgress: (progress: DownloadProgress) => void,
) => Promise<string>;

export const download: Download = (url, fileName, onProgress) =>
  (nativeBridge()?.download ?? browserDownload)(url, fileName, onProgress);

const browserDownload: Download = async (url, fileName, onProgress) => {
  const response = await fetch(url, { cache: 'no-store' });
  if (!response.ok || !response.body)
    throw new Error(`The download of ${fileName} failed (${response.status}).`);

  const contentLength = Number(response.headers.get('content-length')) || 0;
  let bytes = 0;
  const counter = new TransformStream<Uint8Array<ArrayBuffer>, Uint8Array<ArrayBuffer>>({
    transform(chunk, next) {
      bytes += chunk.length;
      onProgress({ bytes, contentLength });
      next.enqueue(chunk);
    },
  });
  const path = `/downloads/${fileName}`;
  const cache = await caches.open('kestrune-downloads');
  await cache.put(path, new Response(response.body.pipeThrough(counter)));
  return path;
};
