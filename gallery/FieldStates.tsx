import { type ComponentType, useState } from 'react';
import type { ComponentEventHandler } from '../src/kit/index.ts';
import styles from './pages/states.module.css';

interface FieldProps {
  value?: string | null;
  ariaLabel?: string;
  onChange?: ComponentEventHandler<{ value: string }>;
}

interface FieldStatesProps<Props> {
  Field: ComponentType<Props>;
  states: [name: string, props: Props][];
}

/** A field in each of its states, under the name of the state. All of them take what is typed. */
export function FieldStates<Props extends FieldProps>({ Field, states }: FieldStatesProps<Props>) {
  return states.map(([name, props]) => (
    <section key={name} className={styles.narrow}>
      <h2>{name}</h2>
      <OwnedField Field={Field} props={{ ariaLabel: name, ...props }} />
    </section>
  ));
}

function OwnedField<Props extends FieldProps>({
  Field,
  props,
}: {
  Field: ComponentType<Props>;
  props: Props;
}) {
  const [value, setValue] = useState(props.value ?? '');
  return <Field {...props} value={value} onChange={(event) => setValue(event.detail.value)} />;
}
