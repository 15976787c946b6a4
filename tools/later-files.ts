import type { Plugin } from 'vite';

/**
 * Tells the built page of the scripts and styles that it does without at first. Whoever is signed in needs the
 * frame next, so it comes while the program starts; the program itself fetches the others, by a list.
 */
export function laterFiles(): Plugin {
  return {
    name: 'later-files',
    apply: 'build',
    transformIndexHtml: {
      order: 'post',
      handler(html, { bundle = {} }) {
        const files = Object.keys(bundle).filter(
          (file) => /\.(js|css)$/.test(file) && !html.includes(file),
        );
        const isFrame = (file: string) => file.includes('/frame-');
        return [
          ...files.filter(isFrame).map((file) => ({
            tag: 'link',
            attrs: { rel: 'prefetch', crossorigin: true, href: `./${file}` },
          })),
          {
            tag: 'script',
            attrs: { type: 'application/json', id: 'laterFiles' },
            children: JSON.stringify(files.filter((file) => !isFrame(file))),
            injectTo: 'body' as const,
          },
        ];
      },
    },
  };
}
