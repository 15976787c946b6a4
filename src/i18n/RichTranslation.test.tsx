/*
 * Renders real translations in a browser and checks what becomes of values, tags and language
 * changes. The first tests cover names that look like markup, the next ones how the given elements
 * are filled, and the last one a switch of language while the text is on screen.
 */
import i18next from 'i18next';
import { memo } from 'react';
import { expect, test } from 'vitest';
import { render } from 'vitest-browser-react';
import { RichTranslation } from './RichTranslation.tsx';
import { changeLanguage, initTranslations } from './translations.ts';

initTranslations();

const bold = { b: <b /> };

// Each name holds something that a step of the translation could take for its own: tags,
// placeholders, entities or a `$t` reference to another text.
test.each([
  'Fan <A>',
  '<b>Fan</b>',
  '<ExternalLink/>',
  'Fan {{siteName}} {{b}}',
  'Pump & motor / "3"',
  '&lt;Fan&gt; &#60;',
  '$t(product.name)',
])('shows the name "%s" letter for letter', async (name) => {
  const { container } = await render(
    <RichTranslation
      i18nKey="asset.move.description"
      values={{ assetName: name }}
      components={bold}
    />,
  );
  // The first check shows that the name stayed whole inside its tag, the second that nothing was
  // added or lost around it.
  expect(container.querySelector('b')?.textContent).toBe(name);
  expect(container.textContent).toBe(`Do you want to move ${name} to a new site?`);
});

// The tag in the text has content of its own, "Learn more", which replaces the "unused" of the
// given link.
test('puts the given elements in the place of the tags', async () => {
  const { container } = await render(
    <RichTranslation
      i18nKey="asset.iso_class_descriptions_long.class1"
      components={{ i: <i />, ExternalLink: <a href="https://docs.example/">unused</a> }}
    />,
  );
  expect(container.innerHTML).toContain(
    'Classes are based on <i>ISO 20816 standards.</i> <a href="https://docs.example/">Learn more</a>',
  );
});

test('leaves the element of a tag without text as it was given', async () => {
  const { container } = await render(
    <RichTranslation
      i18nKey="position.position_note.warning_text"
      components={{ ExternalLink: <a href="https://docs.example/">Read on</a> }}
    />,
  );
  expect(container.innerHTML).toBe(
    'Warnings based on class thresholds are stopped. <a href="https://docs.example/">Read on</a>',
  );
});

/**
 * Memoised and without props, so a render of its parent would not refresh it. A new text can only
 * come from the component's own subscription to the language.
 */
const Screen = memo(() => (
  <RichTranslation i18nKey="sensor.offlineMessage.noMeasurements" components={bold} />
));

test('follows a change of language by itself, as does the page', async () => {
  i18next.addResource('ja', 'translation', 'sensor.offlineMessage.noMeasurements', '<b>切断中</b>');
  // Makes sure that the last check cannot pass because of a language set earlier.
  expect(document.documentElement.lang).not.toBe('ja');
  const { container } = await render(<Screen />);
  expect(container.textContent).toBe('Sensor offline.');
  await changeLanguage('ja');
  // Polls, as the new render may come after `changeLanguage` has resolved.
  await expect.poll(() => container.textContent).toBe('切断中');
  expect(document.documentElement.lang).toBe('ja');
});
