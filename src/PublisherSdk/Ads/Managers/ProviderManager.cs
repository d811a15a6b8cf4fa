using Aldervane.Ads.Adapters;
using Aldervane.Ads.Config.AdsDemand;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Services;
using Aldervane.Ads.Util;

namespace Aldervane.Ads.Managers;

/// Starts one provider, and tells it what the player has consented to.
public abstract class ProviderManager
{
    protected ProviderManager(MediatorAdapter adapter, AdsPrivacyFlagsService privacyFlagsService, DemandConfig demandConfig)
    {
        (Adapter, PrivacyFlagsService, DemandConfig) = (adapter, privacyFlagsService, demandConfig);
        if (adapter.GetMediatorEventsListener() is not { } listener) return;
        listener.SetOnInitializationSucceeded(() => SetInitialized());
        listener.SetOnInitializationFailure(_ => SetInitializationSkipped());
    }

    protected MediatorAdapter Adapter { get; }
    protected AdsPrivacyFlagsService PrivacyFlagsService { get; }
    protected DemandConfig DemandConfig { get; }

    public bool Initialized { get; private set; }

    /// Whether the provider won't start: it is disabled, has failed to initialise, or the player shield blocks all ads.
    public bool InitializationSkipped { get; private set; }

    /// Raised with true when the provider has started, and with false when it was skipped.
    public event Action<bool>? OnInitializationFinished;

    public abstract ProviderType GetProviderType();

    public virtual void Init()
    {
        if (IsProviderEnabled()) Adapter.Init();
        else SetInitializationSkipped();
    }

    public virtual void SetInitialized()
    {
        Initialized = true;
        OnInitializationFinished?.Invoke(true);
    }

    public void SetInitializationSkipped()
    {
        InitializationSkipped = true;
        OnInitializationFinished?.Invoke(false);
    }

    public bool IsProviderEnabled() => DemandConfig.IsProviderEnabled();

    public void SetUserInfo(UserInfo userInfo)
    {
        if (IsProviderEnabled()) Adapter.SetUserInfo(userInfo);
    }

    public virtual void GrantGdprConsent() { }
    public virtual void RevokeGdprConsent() { }
    public virtual void SetGdprConsent(bool consentStatus) { }
    public virtual void SetDataSharingConsentStatus(bool consentStatus) { }
    public virtual void SetIsAgeRestricted(bool isAgeRestricted) { }

    // Only the main mediator supports these.
    public virtual GdprConsentStatus GetGdprConsentStatus() => GdprConsentStatus.UNKNOWN;
    public virtual string? GetCountry() => null;
    public virtual void ShowMediationDebugger() { }
}

/// Base for ad providers that accept consents only after their initialisation.
public abstract class DeferredConsentProviderManager(MediatorAdapter adapter, AdsPrivacyFlagsService privacyFlagsService, DemandConfig demandConfig)
    : ProviderManager(adapter, privacyFlagsService, demandConfig)
{
    protected bool IsActive => Initialized && IsProviderEnabled();

    public override void SetInitialized()
    {
        base.SetInitialized();
        SetDataSharingConsentStatus(PrivacyFlagsService.GetDataSharingConsentStatus());
    }

    public override void SetDataSharingConsentStatus(bool consentStatus)
    {
        if (IsActive) Adapter.SetDataSharingConsentStatus(consentStatus);
    }
}
