import type { Page } from 'playwright-core';
import type { Project } from './services.ts';

// What the same content takes without any app: pages written by hand, each link a page of its own.
const page = (body: string) => `<!doctype html><meta name="viewport" content="width=device-width"><style>
  body { margin: 0; font: 14px/20px sans-serif } h1 { font-size: 20px; margin: 16px }
  ul { list-style: none; margin: 0; padding: 0 } li { border: 1px solid #ccc; border-radius: 8px; margin: 12px; padding: 12px }
  a { display: block; color: inherit; text-decoration: none } span { border-radius: 8px; padding: 4px; background: #eef }
</style>${body}`;

const card = ({ name }: Project) => `<li><a href="/plain/project"><b>${name}</b><br><small>Last Updated on: 22 Dec 26</small>
  <p><span>New Approvals: 0</span> <span>New Tasks: 0</span> <span>New Comments: 0</span></p></a></li>`;

export async function servePlainPages(browserPage: Page, address: string, projects: Project[]) {
  const pages: Record<string, string> = {
    '/plain/empty': page('<h1>Projects</h1>'),
    '/plain/signin': page('<h1>Login to your account</h1><input placeholder="Email"><input placeholder="Password"><button>Sign In</button>'),
    '/plain/few': page(`<h1>Projects</h1><ul>${projects.slice(0, 20).map(card).join('')}</ul>`),
    '/plain/all': page(`<h1>Projects</h1><ul>${projects.map(card).join('')}</ul>`),
    '/plain/project': page(`<h1>${projects[0].name}</h1><ul>${'<li>No activity yet</li>'.repeat(8)}</ul>`),
  };
  await browserPage.route(`${address}/plain/*`, (route) =>
    route.fulfill({ contentType: 'text/html; charset=utf-8', body: pages[new URL(route.request().url()).pathname] }),
  );
}
