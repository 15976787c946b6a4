/*
 * Runs a tour of three steps over hotspots on one page. The tutorial goes to AnnotationContext,
 * and the Hotspots below it are tied to the steps by hotspotId, so an id has to be spelled alike
 * in tour and in the markup. Page keeps the current tutorial in state, and null means that none is
 * running.
 */
import { useState } from 'react';
import { Button } from '../../src/kit/foundation/button/Button.tsx';
import { Container } from '../../src/kit/layout/container/Container.tsx';
import {
  AnnotationContext,
  type AnnotationContextProps,
} from '../../src/kit/layout/tutorial/AnnotationContext.tsx';
import { Hotspot } from '../../src/kit/layout/tutorial/Hotspot.tsx';
import type { Tutorial } from '../../src/kit/layout/tutorial/tutorial-steps.ts';
import styles from './states.module.css';

const i18nStrings: AnnotationContextProps['i18nStrings'] = {
  // step counts from 0, so the first of three steps reads "1/3".
  stepCounterText: (step, total) => `${step + 1}/${total}`,
  // The first argument is left out of the text, as the tour has a single task.
  taskTitle: (_task, title) => title,
  labelHotspot: (isOpen) => (isOpen ? 'Close explanation' : 'Open explanation'),
  nextButtonText: 'Next',
  previousButtonText: 'Previous',
  finishButtonText: 'Finish',
  labelDismissAnnotation: 'Close',
};

const tour: Tutorial = {
  title: 'First steps',
  description: '',
  completed: false,
  completedScreenDescription: '',
  tasks: [
    {
      title: 'Welcome to your plant',
      steps: [
        {
          title: 'Assets',
          hotspotId: 'assets',
          content: 'Assets are the machines that you watch. Each has positions with a sensor.',
        },
        {
          title: 'Gateways',
          hotspotId: 'gateways',
          content: 'Gateways carry the measurements to the service.',
          warningAlert: 'Only installers see them.',
        },
        { title: 'Support', hotspotId: 'support', content: 'Here you find help.' },
      ],
    },
  ],
};

export function Page() {
  // Finishing sets null. The button sets a copy of tour, because React ignores a state update with
  // the same object: if tour were still the current value, setting it again would do nothing,
  // while a copy reaches the context as a new tutorial.
  const [tutorial, setTutorial] = useState<Tutorial | null>(tour);
  return (
    <AnnotationContext
      currentTutorial={tutorial}
      i18nStrings={i18nStrings}
      onFinish={() => setTutorial(null)}
    >
      <main className={`${styles.page} ${styles.column}`}>
        <div>
          Assets <Hotspot hotspotId="assets" direction="right" />
        </div>
        <div className={styles.narrow}>
          <Hotspot hotspotId="gateways">
            <Container>Three gateways</Container>
          </Hotspot>
        </div>
        <div>
          Support
          <Hotspot hotspotId="support" direction="bottom" />
        </div>
        <div>
          <Button onClick={() => setTutorial({ ...tour })}>Start again</Button>
        </div>
      </main>
    </AnnotationContext>
  );
}
