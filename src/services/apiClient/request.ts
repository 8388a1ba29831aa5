import { toFormData } from '#/platform/formData';
import type { FileBody } from '#/platform/formData/types';
import { network } from '#/platform/network';
import { system } from '#/platform/system';
import { FormBody } from './FormBody';
import type { HttpResponse, Method, TransportProblem } from './types';

type HttpRequest = {
  method: Method;
  url: string;
  headers: Record<string, string>;
  /** A form with files names its own content type. */
  body?: string | FormBody | FileBody;
  timeout: number;
};

/** The address of a path, with the fields as query values after those that the path already holds. */
export function buildUrl(base: string, path: string, query: object = {}): string {
  const url = `${base.replace(/\/+$/, '')}/${path.replace(/^\/+/, '')}`;
  const values = Object.entries(query).flatMap(([name, value]) =>
    [value]
      .flat()
      .filter((single) => single !== null && single !== undefined)
      .map((single) => `${encodeURIComponent(name)}=${encodeURIComponent(toQueryValue(single))}`),
  );
  if (values.length === 0) return url;
  return `${url}${url.includes('?') ? '&' : '?'}${values.join('&')}`;
}

/** What counts as the answer of a service that has not been heard. */
export const unanswered = (problem: TransportProblem): HttpResponse => ({
  ok: false,
  status: null,
  problem,
  data: null,
});

const toQueryValue = (value: unknown) => (typeof value === 'object' ? JSON.stringify(value) : String(value));

/** Sends one request. A bad answer is an answer too: it only fails when the request itself can't be made. */
export async function sendRequest({
  method,
  url,
  headers,
  body,
  timeout,
}: HttpRequest): Promise<HttpResponse> {
  const content = FormBody.isForm(body) ? await toFormData(body._parts) : body;
  return new Promise((resolve) => {
    const request = new XMLHttpRequest();
    const fail = (problem: TransportProblem) => resolve(unanswered(problem));
    request.open(method, url);
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    request.onload = () => resolve(readAnswer(request));
    request.ontimeout = () => fail('TIMEOUT_ERROR');
    request.onerror = () => void findCause().then(fail);
    if (system.os === 'android' && !system.isBrowser) {
      // The system's own limit is told like any other failure, and doesn't begin while a call waits for others.
      const limit = setTimeout(() => request.abort(), timeout);
      request.onabort = () => fail('TIMEOUT_ERROR');
      request.onloadend = () => clearTimeout(limit);
    } else request.timeout = timeout;
    request.send(content as XMLHttpRequestBodyInit);
  });
}

function readAnswer({ status, responseText }: XMLHttpRequest): HttpResponse {
  const ok = status >= 200 && status < 300;
  const problem = ok ? null : (`HTTP ${status}` as const);
  try {
    return { ok, status, problem, data: JSON.parse(responseText) };
  } catch {
    // The service says "done" in JSON. This comes from somebody before it, such as the sign-in of a hotel's network.
    if (ok) return unanswered('CONNECTION_ERROR');
    // A line of text may tell what is wrong; the source of a page tells nobody anything.
    const isPage = responseText.trimStart().startsWith('<');
    return { ok, status, problem, data: isPage ? null : responseText || null };
  }
}

async function findCause(): Promise<TransportProblem> {
  const connected = await network.isConnected().catch(() => true);
  return connected ? 'CONNECTION_ERROR' : 'NETWORK_ERROR';
}
