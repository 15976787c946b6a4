/*
 * Lists the tokens of a query and turns what the user does with each into a call of the query's
 * actions. A removal goes by the index that the token was rendered at, while an applied edit first
 * looks up where its token stands now, since the list may have changed while the editor was open.
 * Behind the tokens stand the owner's own actions or, without them, a button that clears the
 * query.
 */
import { type ReactNode, useState } from 'react';
import { ButtonCore } from '../../foundation/button/ButtonCore.tsx';
import { SpaceBetweenCore } from '../../foundation/space-between/SpaceBetweenCore.tsx';
import { type RemovedItem, TokenList } from '../../inputs/token-group/TokenList.tsx';
import type { InternalToken } from './filter-model.ts';
import { PropertyFilterToken, type TokenSurroundings } from './PropertyFilterToken.tsx';
import styles from './property-filter.module.css';
import type { QueryActions } from './query-actions.ts';

interface PropertyFilterTokensProps extends TokenSurroundings {
  query: { tokens: readonly InternalToken[]; operation?: 'and' | 'or' };
  actions: QueryActions;
  tokenLimit?: number;
  customFilterActions?: ReactNode;
}

/** The tokens of a query, and the way to be rid of them all. */
export function PropertyFilterTokens({
  query,
  actions,
  tokenLimit,
  customFilterActions,
  ...surroundings
}: PropertyFilterTokensProps) {
  const { i18nStrings, disabled } = surroundings;
  const [removedItem, setRemovedItem] = useState<RemovedItem>();
  return (
    <div className={styles.tokens}>
      <SpaceBetweenCore size="xs" direction="horizontal">
        <TokenList
          alignment="inline"
          limit={tokenLimit}
          items={query.tokens}
          renderItem={(token, index) => (
            <PropertyFilterToken
              {...surroundings}
              token={token}
              first={index === 0}
              operation={query.operation}
              setToken={(newToken, opened) =>
                actions.setToken(findPlace(query.tokens, opened, index), newToken)
              }
              setOperation={actions.setOperation}
              removeToken={() => {
                actions.removeToken(index);
                // A new object for each removal, so that taking away index 1 twice in a row is
                // still a change of state that reaches the list.
                setRemovedItem({ index });
              }}
            />
          )}
          i18nStrings={{
            limitShowFewer: i18nStrings.tokenLimitShowFewer,
            limitShowMore: i18nStrings.tokenLimitShowMore,
          }}
          removedItem={removedItem}
          after={
            customFilterActions ? (
              <div className={styles['custom-filter-actions']}>{customFilterActions}</div>
            ) : (
              <ButtonCore
                className={styles['remove-all']}
                formAction="none"
                disabled={disabled}
                onClick={actions.removeAllTokens}
              >
                {i18nStrings.clearFiltersText}
              </ButtonCore>
            )
          }
        />
      </SpaceBetweenCore>
    </div>
  );
}

/** Where a token stands now: at its old place, unless one before it has been removed. */
function findPlace(tokens: readonly InternalToken[], wanted: InternalToken, oldPlace: number) {
  // The owner may have made its record anew, and a custom value with it.
  const describe = ({ propertyKey, operator, value }: InternalToken) =>
    JSON.stringify([propertyKey, operator, value]);
  // An empty array adds nothing in flatMap, so the matching places are left: for the tokens a, b,
  // a and a wanted a that is [0, 2].
  const places = tokens.flatMap((it, place) => (describe(it) === describe(wanted) ? place : []));
  // Among equal tokens the old place wins: with [0, 2] and an old place of 2 the answer is 2. A
  // token that moved from 1 to 0 gives [0], hence 0, and one that is gone gives -1.
  return places.includes(oldPlace) ? oldPlace : (places[0] ?? -1);
}
