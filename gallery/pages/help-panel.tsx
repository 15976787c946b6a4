/*
 * Shows HelpPanel filled with the markup that help texts use, such as headings, lists, code and
 * definitions, so that its styling of plain elements can be seen, and a second time while loading.
 */
import { LinkCore } from '../../src/kit/foundation/link/LinkCore.tsx';
import { HelpPanel } from '../../src/kit/layout/help-panel/HelpPanel.tsx';
import styles from './side-panel.module.css';

/**
 * The explicit space before the link is needed because JSX drops white space at a line break;
 * without it "it" and "high" would run together.
 */
export function Page() {
  return (
    <main className={styles.page}>
      <HelpPanel
        header={<h2>Gateways</h2>}
        footer={
          <>
            <h3>Learn more</h3>
            <ul>
              <li>
                <LinkCore href="#help-panel">Where to mount a gateway</LinkCore>
              </li>
              <li>
                <LinkCore href="#help-panel">Lights and what they mean</LinkCore>
              </li>
            </ul>
          </>
        }
      >
        <p>
          A gateway passes the measurements on. Mount it{' '}
          <LinkCore href="#help-panel">high</LinkCore>.
        </p>
        <h3>When it is offline</h3>
        <ol>
          <li>Look at its lights.</li>
          <li>
            Test the network with <code>ping</code>:
          </li>
        </ol>
        <pre>ping gateway-2.hall.example -c 4 -W 1000</pre>
        <dl>
          <dt>Blue light</dt>
          <dd>Waits to be commissioned</dd>
          <dt>Green light</dt>
          <dd>Online</dd>
        </dl>
      </HelpPanel>
      <HelpPanel loading loadingText="Loading help" />
    </main>
  );
}
