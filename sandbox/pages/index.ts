/*
 * Registers the web pages, their browser scripts and the fallback for unknown addresses on a
 * Fastify server. A table leads from each path to a function that takes the query and returns a
 * complete HTML string; the scripts are served from the root under their file names, as the pages
 * refer to them. Adding a page takes a line in the table, and a new browser script a name in
 * `scripts`.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { FastifyInstance } from 'fastify';
import type { Control } from '../server/control';
import { agreement } from './agreement';
import { alipay } from './alipay';
import { bridge } from './bridge';
import { carrierAgreement } from './carrierAgreement';
import { chartGuide } from './chartGuide';
import { checkInRules } from './checkInRules';
import { coinAgreement } from './coinAgreement';
import { counsellorPages } from './counsellors';
import { feedback } from './feedback';
import { page } from './frame';
import { healingAgreement } from './healingAgreement';
import { invite } from './invite';
import { privacy } from './privacy';
import { psychologyTests, testDescription, testOnSale, testReport } from './psychologyTests';
import { report } from './report';
import { serviceAgreement } from './serviceAgreement';
import { share } from './share';

/** The web pages that the application opens, by path; one line each. */
const pages: Record<string, (query: Record<string, string>) => string> = {
  '/xieyi.html': agreement,
  '/zhengce.html': privacy,
  '/lumi_coin_agreement.html': coinAgreement,
  '/lumi_online_service_agreement.html': serviceAgreement,
  '/carrier.html': carrierAgreement,
  '/feedback': feedback,
  '/healing-monthly-agreement.html': healingAgreement,
  '/lumi_h5/m_alipay/': alipay,
  '/lumi_h5/m_mindfulness_check_in_rules': checkInRules,
  '/lumi_h5/m_invite': invite,
  '/lumi_h5/m_share': share,
  '/bridge.html': bridge,
  '/exercise-tool/psychology/lumiTestHome': psychologyTests,
  '/exercise-tool/psychology/evaluationDescription/toC': testDescription,
  '/exercise-tool/psychology/evaluationReport': testReport,
  '/evaluation/psychology/evaluationDetail': testOnSale,
  '/lumi_h5/m_horoscope_report': report,
  '/lumi_h5/m_horoscope_report/': report,
  '/astrolabe-guide_v2.html': chartGuide,
  ...counsellorPages,
};

/** What pages load from beside them. */
const scripts = ['inApp.js', 'alipay.js', 'bridge.js', 'psychology.js', 'report.js', 'invite.js'];

/**
 * Has to run before the server starts to listen, since Fastify takes no routes after that.
 */
export function servePages(server: FastifyInstance, control: Control) {
  // The page is drawn anew for each request from its query. Paths match exactly unless the server
  // is set otherwise, which is why the horoscope report is listed with and without its closing
  // slash.
  for (const [path, draw] of Object.entries(pages)) {
    server.get<{ Querystring: Record<string, string> }>(path, async ({ query }, reply) =>
      reply.type('text/html; charset=utf-8').send(draw(query)),
    );
  }
  for (const name of scripts) {
    // Read once, at registration: a missing file stops the start instead of failing a later
    // request, and an edited script shows only after a restart.
    const text = readFileSync(join(import.meta.dirname, name), 'utf8');
    server.get(`/${name}`, async (_request, reply) =>
      reply.type('text/javascript; charset=utf-8').send(text),
    );
  }
  // Browsers ask for this icon by themselves. The empty answer keeps those requests out of the
  // handler below, which would pass them on as missing pages.
  server.get('/favicon.ico', async (_request, reply) => reply.code(204).send());
  // Any address without a route ends here. `control` is told of it, and the visitor gets a
  // readable page that still carries the status 404.
  server.setNotFoundHandler((request, reply) => {
    control.missing(request, 'page ');
    const text = page('页面不存在', '<p>这个页面还没有内容，请返回上一页。</p>');
    return reply.code(404).type('text/html; charset=utf-8').send(text);
  });
}
