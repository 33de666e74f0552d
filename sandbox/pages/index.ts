import type { FastifyInstance } from 'fastify';
import type { Control } from '../control';
import { agreement } from './agreement';
import { feedback } from './feedback';
import { page } from './frame';
import { privacy } from './privacy';

/** The web pages that the application opens, by path; one line each. */
const pages: Record<string, () => string> = {
  '/xieyi.html': agreement,
  '/zhengce.html': privacy,
  '/feedback': feedback,
};

export function servePages(server: FastifyInstance, control: Control) {
  for (const [path, draw] of Object.entries(pages)) {
    server.get(path, async (_request, reply) =>
      reply.type('text/html; charset=utf-8').send(draw()),
    );
  }
  server.get('/favicon.ico', async (_request, reply) => reply.code(204).send());
  server.setNotFoundHandler((request, reply) => {
    control.missing(request, 'page ');
    const text = page('页面不存在', '<p>这个页面还没有内容，请返回上一页。</p>');
    return reply.code(404).type('text/html; charset=utf-8').send(text);
  });
}
