/*
 * Shows annotations as a table in a resizable pane, where each row acts as a link to its place in
 * the text. The inner component is mounted only while the pane is visible, so its height and its
 * hold on the focus begin afresh with each opening. Choosing a row, by mouse or key, hands its
 * annotation to the parent, which moves the cursor. Closing is also left to the parent, through a
 * callback.
 */
import { type KeyboardEvent, useEffect, useRef, useState } from 'react';
import { FocusTrap } from '../../foundation/base/focus.tsx';
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import styles from './annotation-pane.module.css';
import type { EngineAnnotation } from './engine.ts';
import { ResizableBox } from './ResizableBox.tsx';

interface CodeEditorAnnotationPaneProps {
  id: string;
  visible: boolean;
  /**
   * The parent passes only those of the kind that the open pane shows.
   */
  annotations: readonly EngineAnnotation[];
  /** The one that the user has asked for in the text. */
  highlighted: EngineAnnotation | undefined;
  cursorPositionLabel?: (row: number, column: number) => string;
  closeButtonAriaLabel?: string;
  onClose: () => void;
  onAnnotationClick: (annotation: EngineAnnotation) => void;
  onAnnotationClear: () => void;
}

/**
 * In px, both the least height and the one on opening.
 */
const MinHeight = 117;

/** Lists what the engine has found, and leads to each place in the text. */
export function CodeEditorAnnotationPane({ visible, ...props }: CodeEditorAnnotationPaneProps) {
  return visible && <OpenPane {...props} />;
}

function OpenPane({
  id,
  annotations,
  highlighted,
  cursorPositionLabel,
  closeButtonAriaLabel,
  onClose,
  onAnnotationClick,
  onAnnotationClear,
}: Omit<CodeEditorAnnotationPaneProps, 'visible'>) {
  // Lost on closing: a pane dragged to 300 px opens at 117 again.
  const [height, setHeight] = useState(MinHeight);
  const list = useRef<HTMLTableSectionElement>(null);
  // Once: the list is a new one with every letter that the user goes on to type.
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above
  useEffect(() => {
    if (!highlighted) return;
    // The match goes by place and not by object. Rows are drawn in the order of the list, so the
    // index fits the table; of two annotations in one place the first gets the focus. Without a
    // match the index is -1, and nothing is focused.
    const { row, column } = highlighted;
    const place = annotations.findIndex((it) => it.row === row && it.column === column);
    list.current?.querySelectorAll('tr')[place]?.focus();
  }, [highlighted]);

  const closeOnEscape = (press: KeyboardEvent) => {
    if (press.key !== 'Escape') return;
    press.preventDefault();
    // It is not for the dialog around.
    press.stopPropagation();
    onClose();
  };
  // The browser makes no click from a key press on a table row, whatever its role, so both keys
  // are handled here.
  const chooseByKey = (press: KeyboardEvent, annotation: EngineAnnotation) => {
    if (press.key !== 'Enter' && press.key !== ' ') return;
    // Keeps Space from scrolling the list, and the key from acting on the text, which the parent
    // focuses in answer to the choice.
    press.preventDefault();
    onAnnotationClick(annotation);
  };
  return (
    <div id={id} className={styles.pane} role="tabpanel" onKeyDown={closeOnEscape}>
      <ResizableBox height={height} minHeight={MinHeight} onResize={setHeight}>
        <FocusTrap className={styles['focus-lock']} autoFocus restoreFocus>
          <div className={styles.pane__list} tabIndex={-1}>
            <table className={styles.pane__table} role="presentation">
              <colgroup>
                <col style={{ width: 1 }} />
                <col style={{ width: 'auto' }} />
              </colgroup>
              <tbody ref={list}>
                {annotations.map((annotation, index) => {
                  // An annotation without a place is listed as row 1, column 1.
                  const { row = 0, column = 0, text } = annotation;
                  // Moving the mouse over a row drops the highlight but leaves the focus where it
                  // is, as the effect above does nothing for undefined.
                  return (
                    // biome-ignore lint/a11y/useSemanticElements: a link of two cells
                    <tr
                      // biome-ignore lint/suspicious/noArrayIndexKey: two may say the same of one place
                      key={index}
                      role="link"
                      tabIndex={0}
                      className={styles.pane__item}
                      onClick={() => onAnnotationClick(annotation)}
                      onKeyDown={(press) => chooseByKey(press, annotation)}
                      onMouseMove={onAnnotationClear}
                    >
                      <td className={`${styles.pane__location} ${styles.pane__cell}`} tabIndex={-1}>
                        {cursorPositionLabel?.(row + 1, column + 1) ?? ''}
                      </td>
                      <td
                        className={`${styles.pane__description} ${styles.pane__cell}`}
                        tabIndex={-1}
                      >
                        {text}
                      </td>
                    </tr>
                  );
                })}
              </tbody>
            </table>
          </div>
          <div className={styles['pane__close-container']}>
            <ButtonCore
              variant="icon"
              formAction="none"
              iconName="close"
              ariaLabel={closeButtonAriaLabel}
              onClick={onClose}
            />
          </div>
        </FocusTrap>
      </ResizableBox>
    </div>
  );
}
