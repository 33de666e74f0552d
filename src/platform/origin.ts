/** Where the sandbox answers a phone: the machine itself, as a simulator sees it. */
export const sandboxOrigin = (offset = 0) => `http://localhost:${4800 + offset}`;
