/**
 * Tells of every use of a service outside the application. On a phone nobody listens; in a
 * browser `phone.calls()` lists them.
 */
export const recordServiceCall = (_service: string, _params: unknown) => {};
