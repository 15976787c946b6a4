import type { Plugin } from 'vite';

/**
 * Tells the built page of the files that it does without at first. Some come while the program starts: what its
 * first script imports, and the frame that every signed-in user needs next. The program itself fetches the others,
 * by a list.
 */
export function laterFiles(): Plugin {
  return {
    name: 'later-files',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      handler(html, { bundle = {} }) {
        const files = Object.keys(bundle).filter(
          (file) => /\.(js|css|svg)$/.test(file) && !html.includes(file),
        );
        const isSoon = (file: string) => /\/(rolldown-runtime|frame)-/.test(file);
        return [
          ...files.filter(isSoon).map((file) => ({
            tag: 'link',
            attrs: { rel: 'prefetch', crossorigin: true, href: `./${file}` },
          })),
          {
            tag: 'script',
            attrs: { type: 'application/json', id: 'laterFiles' },
            children: JSON.stringify(files.filter((file) => !isSoon(file))),
            injectTo: 'body' as const,
          },
        ];
      },
    },
  };
}
