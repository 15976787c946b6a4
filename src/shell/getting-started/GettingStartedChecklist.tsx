/*
 * Opens a list of steps once the user has arrived and no tour is due, and only while the stored
 * state is `SHOW`. An unset state becomes `SHOW`, closing the list stores `DISMISSED`, and a step
 * that is begun stores a state of its own, so the list gives way to it. What is done comes from
 * the site's information in the store, joined with a search for a gateway in the site above, and
 * decides which card is put forward as the next.
 */
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { showInfoAlert } from '../../core/alerts.ts';
import { useAppContext } from '../../core/context/app-context.tsx';
import { toSitePath } from '../../core/domain/ids.ts';
import { useLayer } from '../../core/router/use-layer.ts';
import { requestFindGateway } from '../../core/service/gateways.ts';
import { requestGetSiteInfo } from '../../core/service/sites.ts';
import { isRequestPending, useRequest } from '../../core/service/use-request.ts';
import {
  useCurrentLocation,
  useMobileView,
  useStoreDispatch,
  useStoreSelector,
} from '../../core/store/hooks.ts';
import { setGettingStartedState } from '../../core/store/slices/user-settings.ts';
import { AppContainer } from '../../widgets/containers/AppContainer.tsx';
import { ConfirmModal } from '../../widgets/dialogs/ConfirmModal.tsx';
import { FullscreenModal } from '../../widgets/dialogs/FullscreenModal.tsx';
import { GettingStartedStep } from './GettingStartedStep.tsx';
import { type GuidedSteps, useGuidedSteps } from './use-guided-steps.ts';
import { useHasArrived } from './use-has-arrived.ts';
import { useIsTourDue } from './use-is-tour-due.ts';
import { useMessageAdditions } from './use-message-additions.tsx';
import { useReturnByBack } from './use-return-by-back.ts';
import { useSelectAssetHint } from './use-select-asset-hint.ts';

/**
 * Leads from an empty site to the first measurement. While the user is busy with a step only the
 * messages guide him on.
 */
export function GettingStartedChecklist() {
  const dispatch = useStoreDispatch();
  const state = useStoreSelector(({ userSettings }) => userSettings.gettingStartedState);
  const hasArrived = useHasArrived();
  const isTourDue = useIsTourDue();
  const steps = useGuidedSteps();
  // These hooks run before it is decided whether the list is shown, so messages and Back are
  // attended to also while it is closed.
  useMessageAdditions(steps);
  useSelectAssetHint();
  useReturnByBack();

  // Fills in only a missing state. `DISMISSED` or a step in progress is left alone, or the list
  // would come back after each closing.
  useEffect(() => {
    if (!state) dispatch(setGettingStartedState('SHOW'));
  }, [state, dispatch]);

  return state === 'SHOW' && hasArrived && !isTourDue && <OpenChecklist {...steps} />;
}

function OpenChecklist(steps: GuidedSteps) {
  const { t } = useTranslation();
  const dispatch = useStoreDispatch();
  const isMobile = useMobileView();

  function dismiss() {
    dispatch(setGettingStartedState('DISMISSED'));
    void showInfoAlert('gettingstarted.dismissnote');
  }
  useLayer(dismiss);

  const header = t('common.gettingstarted');
  if (isMobile) {
    return (
      <FullscreenModal header={header} cancelIcon="close" onDismiss={dismiss}>
        <AppContainer>
          <StepCards {...steps} />
        </AppContainer>
      </FullscreenModal>
    );
  }
  return (
    <ConfirmModal
      header={header}
      cancelText={t('common.cancel')}
      confirmButton={false}
      onDismiss={dismiss}
    >
      <StepCards {...steps} />
    </ConfirmModal>
  );
}

function StepCards({ addGateway, addAsset, chooseAssetForSensor }: GuidedSteps) {
  const { t } = useTranslation();
  const { brandNameTrl, helpLinks, ...brand } = useAppContext().brandConfig;
  const { HasGateways, HasAssets, HasSensors, isKnown, loading } = useSiteProgress();
  // In the order of the cards, since `nextStep` is compared with their positions 0 to 2.
  const isDone = [HasGateways, HasAssets, HasSensors];
  // Done, open, done gives 1, the asset card, though the sensor card after it is done. With all
  // done it is -1, and before the answers are known it is `false`; neither equals a position, so
  // no card is primary.
  const nextStep = isKnown && isDone.findIndex((done) => !done);
  return (
    <>
      <GettingStartedStep
        dataCy="getting-started-step1"
        title={t('gettingstarted.step1')}
        image={brand.getStartedGatewayImg}
        description={t('gettingstarted.descriptions.step1')}
        learnMoreLink={t(helpLinks.addGatewayTrl)}
        buttonText={t('gateway.add')}
        onClick={addGateway}
        completed={HasGateways}
        primary={nextStep === 0}
        loading={loading}
      />
      <GettingStartedStep
        dataCy="getting-started-step2"
        title={t('gettingstarted.step2')}
        image={brand.getStartedAssetImg}
        description={t('gettingstarted.descriptions.step2')}
        learnMoreLink={t(helpLinks.addAssetTrl)}
        buttonText={t('asset.add')}
        onClick={addAsset}
        completed={HasAssets}
        primary={nextStep === 1}
        loading={loading}
      />
      <GettingStartedStep
        dataCy="getting-started-step3"
        title={t('gettingstarted.step3')}
        image={brand.getStartedSensorImg}
        description={t('gettingstarted.descriptions.step3')}
        learnMoreLink={t(helpLinks.addSensorTrl)}
        buttonText={t('position.add')}
        onClick={chooseAssetForSensor}
        completed={HasSensors}
        primary={nextStep === 2}
        loading={loading}
      />
      <GettingStartedStep
        dataCy="getting-started-step4"
        title={t('gettingstarted.step4')}
        image={brand.getStartedMeasurementImg}
        description={t('gettingstarted.descriptions.step4', { product: t(brandNameTrl) })}
        learnMoreLink={t(helpLinks.measurementTrainingResourcesTrl)}
      />
    </>
  );
}

/** What the current site has of all that a measurement takes. */
function useSiteProgress() {
  const { Id = '', ParentId = '' } = useCurrentLocation() ?? {};
  const SitePath = toSitePath(Id);
  const { status } = useRequest(requestGetSiteInfo, { SitePath });
  const siteInfo = useStoreSelector((state) => state.siteInfo[SitePath]);
  // A gateway hears the sensors of its site and of those below.
  const asksAbove = ParentId !== '' && !siteInfo?.HasGateways;
  // While the site's own information is absent the site above is asked too, so the two requests
  // can overlap. Once the site reports a gateway of its own the arguments become undefined and an
  // answer from above no longer counts.
  const above = useRequest(
    requestFindGateway,
    asksAbove ? { SitePath: toSitePath(ParentId) } : undefined,
  );
  const isLooking = asksAbove && isRequestPending(above.status);
  // A failed search counts as no gateway above, so the gateway step stays open and the list is not
  // held up.
  const hasGatewayAbove =
    asksAbove && above.status === 'SUCCESS' && Boolean(above.data?.GatewayList.length);
  // If the site's request fails with nothing in the store, `isKnown` is false and so is `loading`
  // once the search above has ended: the buttons stop loading, but none is put forward. A site
  // without a gateway, below one whose list has an entry, gets `HasGateways` true.
  return {
    ...siteInfo,
    HasGateways: siteInfo?.HasGateways || hasGatewayAbove,
    isKnown: siteInfo !== undefined && !isLooking,
    loading: isLooking || (!siteInfo && isRequestPending(status)),
  };
}
