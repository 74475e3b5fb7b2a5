import { useEffect, useState } from 'react';

interface Received<Response> {
  readonly request: () => Promise<Response>;
  readonly attempt: number;
  readonly response: Response;
}

/**
 * Sends a memoised request, after a delay if one is given, and again whenever it changes; null sends nothing. The
 * response to a request that has been replaced is dropped. The previous response stays while the next one loads.
 */
export function useRequest<Response>(request: (() => Promise<Response>) | null, delayMs = 0) {
  const [attempt, setAttempt] = useState(0);
  const [received, setReceived] = useState<Received<Response>>();

  useEffect(() => {
    if (!request) return undefined;
    let wanted = true;
    const timer = setTimeout(async () => {
      const response = await request();
      if (wanted) setReceived({ request, attempt, response });
    }, delayMs);
    return () => {
      wanted = false;
      clearTimeout(timer);
    };
  }, [request, attempt, delayMs]);

  return {
    response: received?.response,
    loading: received?.request !== request || received.attempt !== attempt,
    reload: () => setAttempt((last) => last + 1),
  };
}
