/*
 * Tests the whole course of a call: what is sent, how an answer changes the store, who learns of a
 * failure, and how calls are cancelled, paged, put in sequence and repeated. One test service,
 * with its store and its list of received requests, serves all the tests; they script the answers
 * with answerWith and then look at the result, the requests or the store. Some answer functions
 * act themselves while a call is under way, signing out or renewing the token, to bring about
 * cases that depend on timing.
 */
import { inspect } from 'node:util';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { initTranslations } from '../../i18n/translations.ts';
import type { Project } from '../domain/projects.ts';
import { signOut, updateAuthIdentity } from '../store/slices/identity.ts';
import { setProject } from '../store/slices/project.ts';
import { setRoles } from '../store/slices/roles.ts';
import { type ApiError, isApiError, isCancelled } from './errors.ts';
import { createApiRequest, createPagedApiRequest, runRequestsInSequence } from './execute.ts';
import { signInHttpClient } from './http.ts';
import { ApiRestTargets, ApiTargets } from './targets.ts';
import { createTestService } from './testing.ts';

initTranslations();
const service = await createTestService();
const { store, requests } = service;

beforeEach(() => {
  service.answerWith(() => ({ body: {} }));
  service.signIn();
});

const target = ApiTargets.GET_PROJECT;

/** What a call fails with. */
const failureOf = (call: Promise<unknown>): Promise<ApiError> =>
  call.then(
    () => expect.fail('The call did not fail.'),
    (error) => error,
  );

describe('what is sent', () => {
  test('a call names its session and project, whatever the letters', async () => {
    service.signIn('Nordöst 工場');
    await createApiRequest({ target, body: { a: 1 } }).doRequest();
    // toMatchObject allows further headers, but as an array the list must have exactly this one
    // request.
    expect(requests).toMatchObject([
      {
        method: 'POST',
        path: '/v1/GetProject',
        headers: {
          accept: 'application/json',
          'content-type': 'application/json',
          'content-encoding': 'hxq-1.0',
          'x-hxq-session-token': 'token-1',
        },
        body: { a: 1 },
      },
    ]);
    // The context travels as JSON in one header. Parsing it shows that the letters survive,
    // however the header escapes them.
    const context = JSON.parse(requests[0]?.headers['x-hxq-webapp-context'] ?? '');
    expect(context).toEqual({ qorAccountId: '1', projectName: 'Nordöst 工場' });
  });

  test('the sign-in proxy is told neither', async () => {
    await createApiRequest({ target: ApiTargets.AUTH_PROXY_REVOKE_SESSION }).doRequest();
    expect(Object.keys(requests[0]?.headers ?? {}).join()).not.toContain('x-hxq');
  });

  test.each(['get', 'delete'] as const)('"%s" has no body', async (method) => {
    await createApiRequest({ target, method, body: { a: 1 } }).doRequest();
    expect(requests[0]).not.toHaveProperty('body');
  });

  test('nothing without a session', async () => {
    store.dispatch(signOut());
    const error = await failureOf(createApiRequest({ target }).doRequest());
    expect(error.message).toBe(
      'Attempt to send a request to fes:v1/GetProject with incomplete authentication headers!',
    );
    expect(requests).toEqual([]);
    expect(store.getState()).toMatchObject({ loading: 0, alerts: [] });
  });
});

describe('an answer', () => {
  const storeProject = (answer: { Project: Project }) => setProject(answer.Project);

  test('changes the store before the caller has it, and renews the session', async () => {
    service.answerWith(() => {
      // Runs while the call is under way, so it sees the count raised; at the end it has to be 0
      // again.
      expect(store.getState().loading).toBe(1);
      return {
        headers: { 'x-hxq-session-token': 'token-2' },
        body: { Project: { Name: 'p' }, AccessRoleList: [{ Name: 'viewer' }] },
      };
    });
    await createApiRequest<{ Project: Project; AccessRoleList: { Name: string }[] }>({
      target,
      action: storeProject,
      actions: [(answer) => setRoles(answer.AccessRoleList)],
    }).doRequest();
    expect(store.getState()).toMatchObject({
      loading: 0,
      project: { Name: 'p' },
      roles: [{ Name: 'viewer' }],
    });
    // The renewed token may be stored a little after the answer is returned, so this asks until it
    // is there.
    await vi.waitFor(() => expect(store.getState().identity.sessionToken).toBe('token-2'));
  });

  test.each([
    ['succeeds', { headers: { 'x-hxq-session-token': 'old' }, body: { Project: { Name: 'p' } } }],
    ['fails', { status: 403, headers: { 'x-hxqn-errortype': 'AccessDeniedException' } }],
    ['is cut off', undefined],
  ])('changes nothing after sign-out, when it %s', async (_, answer) => {
    // Signing out here falls between the sending and the answer. Whatever then comes, data, a
    // refusal or nothing, must end as a cancelled call.
    service.answerWith(() => {
      store.dispatch(signOut());
      return answer;
    });
    const call = createApiRequest({ target, action: storeProject }).doRequest();
    expect(isCancelled(await failureOf(call))).toBe(true);
    // Lets pending work run, so that a late change to the store would show in the checks.
    await new Promise((resolve) => setTimeout(resolve));
    expect(store.getState()).toMatchObject({
      loading: 0,
      project: null,
      identity: {},
      apiErrors: [],
      alerts: [],
    });
    // toMatchObject accepts a filled identity for the empty one above; only this shows that the
    // token in the answer was not written back.
    expect(store.getState().identity).toEqual({});
  });

  test.each([
    ['the page of a guest network', { text: '<!doctype html><title>Welcome</title>' }],
    ['a list', { body: [{ Project: { Name: 'p' } }] }],
    ['an empty record', { body: {} }],
    ['nothing', {}],
  ])('that is %s in place of a record is a failure', async (_, answer) => {
    service.answerWith(() => answer);
    const call = createApiRequest({ target, expects: 'Project', action: storeProject }).doRequest();
    // None of these rows sets an error status; what fails them is that the answer is no record
    // with a Project.
    expect(isApiError(await failureOf(call))).toBe(true);
    expect(store.getState()).toMatchObject({
      loading: 0,
      project: null,
      alerts: [{ content: [{ args: { message: 'Unexpected answer' } }] }],
    });
  });

  test('that cannot be stored is told', async () => {
    const action = () => {
      throw new Error('No such list');
    };
    const call = createApiRequest({ target, action }).doRequest();
    expect((await failureOf(call)).message).toBe('No such list');
    await vi.waitFor(() => expect(store.getState().alerts).toHaveLength(1));
  });

  test('may say "null" for what it leaves out', async () => {
    const body = { Project: { Name: 'p', DisplayName: null }, List: [null, { Name: null }] };
    service.answerWith(() => ({ body }));
    const { data } = await createApiRequest({ target }).doRequest();
    // toStrictEqual tells a missing key from an undefined one. Fields that are null are dropped,
    // while a null entry of a list stays and keeps the places of the others.
    expect(data).toStrictEqual({ Project: { Name: 'p' }, List: [null, {}] });
  });

  test('changes the store when its caller lets it', async () => {
    service.answerWith(() => ({ body: { Project: { Name: 'p' } } }));
    const changes: (() => void)[] = [];
    const holdChange = (change: () => void) => changes.push(change);
    // The call ends although the change has only been collected, not made.
    await createApiRequest({ target, action: storeProject }).doRequest({ holdChange });
    expect(store.getState().project).toBeNull();
    for (const change of changes) change();
    expect(store.getState().project).toEqual({ Name: 'p' });

    await createApiRequest({ target, action: storeProject }).doRequest({ holdChange });
    store.dispatch(signOut());
    // The second call's change, run after sign-out: it must do nothing, although it was built
    // while signed in.
    changes.at(-1)?.();
    expect(store.getState().project).toBeNull();
  });

  test('of a background call is not waited for', async () => {
    service.answerWith(() => {
      expect(store.getState().loading).toBe(0);
      return {};
    });
    await createApiRequest({ target, isBackground: true }).doRequest();
  });
});

describe('a failure', () => {
  const refused = (type: string, body: object = {}) => ({
    status: 400,
    headers: { 'x-hxqn-errortype': type },
    body,
  });
  const conflict = refused('ConflictException', { Message: 'Refused: IN_USE : by others' });

  test('that the service names waits for its presenter', async () => {
    service.answerWith(() => conflict);
    const error = await failureOf(createApiRequest({ target, body: { a: 1 } }).doRequest());
    expect(error).toMatchObject({
      message: 'Refused: IN_USE : by others',
      kind: 'response',
      status: 400,
      type: 'ConflictException',
      code: 'IN_USE',
    });
    expect(store.getState()).toMatchObject({ loading: 0, alerts: [] });
    expect(store.getState().apiErrors).toEqual([
      {
        type: 'ConflictException',
        target,
        body: { a: 1 },
        errorCode: 'IN_USE',
        errorBody: { Message: 'Refused: IN_USE : by others' },
      },
    ]);
  });

  // The alert's message is the one in the body, else one made from the status; undefined as an
  // answer stands for a connection that gave none.
  test.each([
    ['an unknown type', refused('InternalServerException', { message: 'Down' }), 'Down'],
    ['no type', { status: 502 }, 'Request failed with status code 502'],
    ['no answer', undefined, 'No internet connection'],
  ])('with %s is told to the user at once', async (_, answer, message) => {
    service.answerWith(() => answer);
    await failureOf(createApiRequest({ target }).doRequest());
    expect(store.getState()).toMatchObject({
      apiErrors: [],
      alerts: [{ alertType: 'error', content: [{ phrase: 'errors.apierror', args: { message } }] }],
    });
  });

  test('is told to nobody but the caller when the caller wants that', async () => {
    service.answerWith(() => conflict);
    const call = createApiRequest({ target, isAlertOnError: false }).doRequest();
    expect(isApiError(await failureOf(call))).toBe(true);
    expect(store.getState()).toMatchObject({ loading: 0, apiErrors: [], alerts: [] });
  });

  test.each([
    ['works', true],
    ['is told when it is refused as well', false],
  ])(
    'of a token that has been renewed meanwhile leads to another try, which %s',
    async (_, works) => {
      service.answerWith(({ headers }) => {
        // Renews the token in the store while the first request, sent with the old one, is still
        // unanswered. That request is refused, and the next carries token-2.
        store.dispatch(updateAuthIdentity({ sessionToken: 'token-2' }));
        const isRenewed = headers['x-hxq-session-token'] === 'token-2';
        return works && isRenewed ? { body: {} } : refused('AccessDeniedException');
      });
      const call = createApiRequest({ target, body: { a: 1 } }).doRequest();
      if (works) await call;
      else await failureOf(call);
      // Two requests in both rows: a second refusal leads to no third try, and the body is sent
      // again as it was.
      expect(requests.map(({ body }) => body)).toEqual([{ a: 1 }, { a: 1 }]);
      expect(store.getState()).toMatchObject({ loading: 0, alerts: [] });
      // The first refusal is not told: no error is left when the second try works, and one when it
      // does not.
      expect(store.getState().apiErrors).toHaveLength(works ? 0 : 1);
    },
  );

  test('without a network adds nothing to the message that says so', async () => {
    vi.stubGlobal('navigator', { onLine: false });
    service.answerWith(() => undefined);
    await failureOf(createApiRequest({ target }).doRequest());
    // Undone before the check, since a failed expectation throws and would leave later tests
    // without a network.
    vi.unstubAllGlobals();
    expect(store.getState().alerts).toEqual([]);
  });

  test('carries no session token into a log', async () => {
    // The token is put into the body, so a failure that kept its answer would give it away.
    service.answerWith(() => refused('ValidationException', { Hint: 'token-1' }));
    const error = await failureOf(createApiRequest({ target }).doRequest());
    expect(inspect(error, { depth: 10, showHidden: true })).not.toContain('token-1');
    // The body has no Message, so the text is made from the status; code is undefined and JSON
    // leaves it out.
    expect(JSON.stringify(error)).toBe(
      '{"message":"Request failed with status code 400","status":400,"type":"ValidationException"}',
    );
  });
});

test('a cancelled call ends quietly and stays cancelled', async () => {
  // Never settles, so nothing but the cancelling can end the call.
  service.answerWith(() => new Promise(() => {}));
  const request = createApiRequest({ target });
  const call = request.doRequest();
  await vi.waitFor(() => expect(requests).toHaveLength(1));
  request.cancel();
  expect(isCancelled(await failureOf(call))).toBe(true);
  // The same descriptor cannot be used again: it fails without sending, and the count below stays
  // at 1.
  expect(isCancelled(await failureOf(request.doRequest()))).toBe(true);
  expect(requests).toHaveLength(1);
  expect(store.getState()).toMatchObject({ loading: 0, apiErrors: [], alerts: [] });
});

describe('a list in pages', () => {
  interface Page {
    SiteList: number[];
    NextToken?: string;
  }
  const list = (pages?: number) => {
    const stored: Page[] = [];
    const request = createPagedApiRequest<Page>({
      target: ApiTargets.LIST_SITES,
      body: { Recursive: true },
      pages,
      // Leaves NextToken out. That 'after 2' still appears in the expected data shows that the
      // paged request adds the last page's token itself.
      mergeData: (answer, page) => ({ SiteList: [...answer.SiteList, ...page.SiteList] }),
      action: (answer) => {
        stored.push(answer);
        return setRoles([]);
      },
    });
    return { stored, request };
  };
  // The request being answered is already counted, so page 1 lists [1] and gives 'after 1'. With a
  // count of 3, page 3 has no token and ends the list.
  const answerPages = (count: number) =>
    service.answerWith(() => ({
      body: {
        SiteList: [requests.length],
        NextToken: requests.length < count ? `after ${requests.length}` : undefined,
      },
    }));

  // With 2 of 3 pages allowed, the joined list keeps the token 'after 2', from which a caller can
  // go on. With 10 allowed, reading stops at the third page, which has none.
  test.each([
    ['one page unless told more', undefined, 3, { SiteList: [1], NextToken: 'after 1' }],
    ['as many pages as allowed', 2, 3, { SiteList: [1, 2], NextToken: 'after 2' }],
    ['no page after the last', 10, 3, { SiteList: [1, 2, 3] }],
  ])('reads %s and stores them as one', async (_, pages, count, expected) => {
    answerPages(count);
    const { stored, request } = list(pages);
    const { data } = await request.doRequest();
    expect(data).toEqual(expected);
    expect(stored).toEqual([expected]);
    expect(requests.map(({ body }) => body)).toEqual(
      expected.SiteList.map((page) =>
        page === 1 ? { Recursive: true } : { Recursive: true, NextToken: `after ${page - 1}` },
      ),
    );
  });

  test('stores nothing when a page fails', async () => {
    service.answerWith(() =>
      requests.length === 1 ? { body: { SiteList: [1], NextToken: 't' } } : { status: 500 },
    );
    const { stored, request } = list(10);
    await failureOf(request.doRequest());
    expect(stored).toEqual([]);
  });
});

test('calls in sequence end with the first failure', async () => {
  service.answerWith(({ path }) => (path.endsWith('b') ? { status: 500 } : {}));
  const run = runRequestsInSequence(
    (AssetClassId: string) =>
      createApiRequest({ target: ApiRestTargets.GET_ASSET_CLASS({ AssetClassId }) }),
    ['a', 'b', 'c'],
  );
  expect((await failureOf(run)).status).toBe(500);
  // The last letter of the path is the id. 'c' is not asked for, since 'b' failed.
  expect(requests.map(({ path }) => path.at(-1))).toEqual(['a', 'b']);
});

describe('the start of a sign-in', () => {
  const signIn = () =>
    createApiRequest({
      target: ApiTargets.AUTH_PROXY_START_FEDERATION,
      httpClient: signInHttpClient,
    }).doRequest();

  test('is sent again, twice, when no answer comes', async () => {
    service.answerWith(() => (requests.length < 3 ? undefined : { body: { Method: 'm' } }));
    expect(await signIn()).toMatchObject({ data: { Method: 'm' } });
    // answerWith starts the list of requests anew, so the three below belong to this second
    // sign-in: one sending and two more.
    service.answerWith(() => undefined);
    expect((await failureOf(signIn())).kind).toBe('no-response');
    expect(requests).toHaveLength(3);
  });

  test('ends after ten seconds without an answer, which it does not wait for again', async () => {
    // Set before the call, so that its time limit is measured by the fake clock.
    vi.useFakeTimers();
    service.answerWith(() => new Promise(() => {}));
    // failureOf handles the rejection from the start; it would otherwise go unhandled while the
    // clock is moved on.
    const failure = failureOf(signIn());
    await vi.advanceTimersByTimeAsync(10_000);
    expect((await failure).kind).toBe('no-response');
    vi.useRealTimers();
    // Running out of time and a lost connection both end as 'no-response', but only the lost
    // connection is tried again.
    expect(requests).toHaveLength(1);
    expect(store.getState().alerts).toMatchObject([
      { content: [{ args: { message: 'No internet connection' } }] },
    ]);
  });

  test('tells its caller how it went even when the project has changed, and nobody else', async () => {
    service.answerWith(() => {
      // The project changes while the call is under way. The caller still gets the status 500 and
      // no cancelled call, but no alert is shown.
      service.signIn('South');
      return { status: 500 };
    });
    expect((await failureOf(signIn())).status).toBe(500);
    expect(store.getState()).toMatchObject({ loading: 0, alerts: [] });
  });

  test('is not sent again when it was refused', async () => {
    // Even a 503 is an answer, so nothing is sent again.
    service.answerWith(() => ({ status: 503 }));
    await failureOf(signIn());
    expect(requests).toHaveLength(1);
  });
});
