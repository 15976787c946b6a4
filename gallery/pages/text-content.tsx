/*
 * Puts headings of five levels, paragraphs, both kinds of list, a link, code and small print into
 * one `TextContent`, to show how plain elements look inside it.
 */
import { TextContent } from '../../src/kit/inputs/text-content/TextContent.tsx';

/**
 * JSX drops line breaks within text, so `<pre>` needs its break as a string, and the blank before
 * the link is written out too.
 */
export function Page() {
  return (
    <main style={{ padding: '3.2rem' }}>
      <TextContent>
        <h1>Mounting a sensor</h1>
        <p>
          Choose a <strong>flat, clean</strong> spot near the bearing. The{' '}
          <a href="#text-content">manual</a> shows examples.
        </p>
        <h2>What you need</h2>
        <ul>
          <li>Adhesive</li>
          <li>
            The sensor's code, such as <code>VQ7B011</code>
          </li>
        </ul>
        <h3>Steps</h3>
        <ol>
          <li>Clean the spot.</li>
          <li>Press the sensor on for a minute.</li>
        </ol>
        <h4>Log</h4>
        <pre>12:04 paired{'\n'}12:05 first measurement</pre>
        <h5>Note</h5>
        <p>
          <small>Allow the adhesive a day to harden.</small>
        </p>
      </TextContent>
    </main>
  );
}
