using System.Collections;
using Aldervane.Common.Providers;

namespace Aldervane.Core;

/// Refreshes the advertising id and the data-sharing consent whenever the player returns to the game.
public sealed class CoreServiceBehaviour(
    IEngineFacade engineFacade, CoreApi api, AdvertisingIdProvider advertisingIdProvider,
    AttributedInstallProvider attributedInstallProvider, IDataSharingConsentProvider dataSharing)
    : AbstractServiceBehaviour(engineFacade)
{
    public override int Priority() => CorePackage.PackageInfo.Priority;

    public override void OnStart()
    {
        OnPauseChanged(false);
        attributedInstallProvider.AttributeInstall();
        EngineFacade.StartRoutine(FinishSetup());
        api.NotifySdkInitComplete();
    }

    public override void OnFocusChanged(bool hasFocus)
    {
        api.NotifyOnApplicationFocusChanged(hasFocus);
        if (hasFocus) RefreshConsent();
    }

    public override void OnPauseChanged(bool paused)
    {
        if (paused) return;
        advertisingIdProvider.RequestAdvertisingId();
        RefreshConsent();
    }

    public void RefreshConsent()
    {
        if (dataSharing.AutoRefreshEnabled) dataSharing.TryTriggerRefresh();
    }

    IEnumerator FinishSetup()
    {
        yield return null;
        api.NotifyOnDeferredSetupFinished();
    }
}
