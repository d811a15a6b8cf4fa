using Aldervane.Ads.Adapters;
using Aldervane.Ads.Api.Models;
using Aldervane.Ads.Config;
using Aldervane.Ads.Config.AdsDemand;
using Aldervane.Ads.Enums;
using Aldervane.Ads.Events;
using Aldervane.Ads.Managers;
using Aldervane.Ads.Services;
using Aldervane.Ads.Util;
using Aldervane.RemoteConfig;

namespace Aldervane.Ads.Api.Internal;

/// Initialisation of the ads. It begins once the game has called Init and the remote settings have arrived; the offer wall's provider goes first, and all
/// others follow when it has finished.
public sealed partial class AdsApi
{
    readonly IEngineFacade engineFacade;
    readonly UserIdProvider userIdProvider;
    readonly DeviceTokenProvider deviceTokenProvider;
    readonly AdsPrivacyFlagsService privacyFlagsService;
    readonly AdsAdapterRepository adapterRepository;
    readonly AdsServiceRepository serviceRepository;
    readonly PlayerShieldService playerShieldService;
    readonly AdsSupplyService supplyService;
    readonly ICorrowinPlayerPrefs playerPrefs;
    readonly AdEvents events;

    RtbManager? rtb;
    bool isDebugMode, isInitRequested, hasSettings, isInitialized, isFinished;

    public AdsApi(
        IEngineFacade engineFacade, UserIdProvider userIdProvider, DeviceTokenProvider deviceTokenProvider, AdsPrivacyFlagsService privacyFlagsService,
        AdsConfig adsConfig, AdsAdapterRepository adapterRepository, AdsServiceRepository serviceRepository, ICorrowinPlayerPrefs playerPrefs,
        DynamicRemoteConfigService? dynamicRemoteConfig, PlayerShieldService playerShieldService, AdsSupplyService supplyService)
    {
        (this.engineFacade, this.userIdProvider, this.deviceTokenProvider, this.playerPrefs) = (engineFacade, userIdProvider, deviceTokenProvider, playerPrefs);
        (this.privacyFlagsService, this.adapterRepository, this.serviceRepository) = (privacyFlagsService, adapterRepository, serviceRepository);
        (this.playerShieldService, this.supplyService, events) = (playerShieldService, supplyService, new(adsConfig));
        userIdProvider.OnUserIdChanged += _ => NotifyProviders(provider => provider.SetUserInfo(CurrentUser));
        deviceTokenProvider.OnDeviceTokenChanged += _ => NotifyProviders(provider => provider.SetUserInfo(CurrentUser));
        privacyFlagsService.OnAgeRestrictedStatusChanged += isRestricted => NotifyProviders(provider => provider.SetIsAgeRestricted(isRestricted));
        privacyFlagsService.OnGdprConsentStatusChanged += UpdateGdprConsentStatus;
        privacyFlagsService.OnDataSharingConsentStatusChanged += isGranted =>
        {
            NotifyProviders(provider => provider.SetDataSharingConsentStatus(isGranted));
            if (CanNotifyProviders) adapterRepository.FacebookAdapter?.SetDataSharingConsentStatus(isGranted);
        };
        dynamicRemoteConfig?.OnFetchCompleted += () =>
        {
            hasSettings = true;
            Start();
        };
    }

    IReadOnlyList<ProviderManager> Providers => adapterRepository.GetAllProviderManagers();
    PlatformHelper Helper => adapterRepository.PlatformHelper ??= new();
    UserInfo CurrentUser => new(userIdProvider.UserId, deviceTokenProvider.DeviceToken);

    /// Whether providers may be told about the player. False before the initialisation, and for players whom the player shield exempts from ads.
    bool CanNotifyProviders => isInitialized && playerShieldService.StaticRuleTriggered is null;

    public void Init(bool isDebug)
    {
        (isDebugMode, isInitRequested) = (isDebug, true);
        Start();
    }

    void Start()
    {
        if (isInitialized || !isInitRequested || !hasSettings) return;
        foreach (var service in serviceRepository.GetMediatorServices()) service.RegisterAdapters(isDebugMode, CurrentUser);
        CreateManagers();
        if (playerShieldService.StaticRuleTriggered is not null)
            foreach (var provider in Providers) provider.SetInitializationSkipped();
        else StartProviders();
        isInitialized = true;
        Finish();
    }

    void CreateManagers()
    {
        var bidder = adapterRepository.GetProviderManager(ProviderType.NIMBUS);
        rtb = new(DemandConfigFactory.GetNimbus(), DemandConfigFactory.GetMax(), new(), bidder, engineFacade, playerPrefs);
        var services = new AdServices(this, engineFacade, events, Helper, supplyService, playerShieldService, rtb);
        interstitial = Make(AdType.INTERSTITIAL, (adapter, bidder, demand) => new InterstitialAdsManager(services, adapter, bidder, demand));
        banner = Make(AdType.BANNER, (adapter, bidder, demand) => new BannerAdsManager(services, adapter, bidder, demand));
        rewarded = Make(AdType.REWARDED, (adapter, bidder, demand) => new RewardedAdsManager(services, adapter, bidder, demand, new(Random.Shared)));
        offerWall = Make(AdType.OFFERWALL, (adapter, _, demand) => new OfferwallAdsManager(services, adapter, demand));

        T? Make<T>(AdType adType, Func<MediatorAdapter, MediatorAdapter?, DemandConfig, T> make) where T : AdTypeManager =>
            adapterRepository.GetMediatorAdapter(adType) is not { } adapter ? null
                : make(adapter, adapterRepository.GetRtbMediatorAdapter(adType), DemandConfigFactory.Get(adapter.GetAdProvider()));
    }

    void StartProviders()
    {
        Helper.CreateAdsFragment();
        foreach (var provider in Providers) provider.OnInitializationFinished += _ => Finish();
        adapterRepository.MainProviderManager?.OnInitializationFinished += _ =>
            adapterRepository.FacebookAdapter?.Init(privacyFlagsService.GetDataSharingConsentStatus());
        if (adapterRepository.GetProviderManager(ProviderType.TAPJOY) is not { } first)
        {
            StartRemainingProviders();
            return;
        }
        first.OnInitializationFinished += _ => StartRemainingProviders();
        first.OnInitializationFinished += isWorking => (isWorking ? Callbacks.OnOfferWallInitSuccess : Callbacks.OnOfferWallInitFailure)?.Invoke();
        first.Init();
    }

    void StartRemainingProviders()
    {
        foreach (var provider in Providers)
            if (!provider.Initialized && !provider.InitializationSkipped) provider.Init();
    }

    /// Completes the initialisation once every provider that serves ads has started or was skipped.
    void Finish()
    {
        if (isFinished || !IsInitialized()) return;
        isFinished = true;
        if (CanNotifyProviders)
        {
            if (adapterRepository.MainProviderManager?.GetGdprConsentStatus() is (GdprConsentStatus.YES or GdprConsentStatus.NO) and var status)
                UpdateGdprConsentStatus(status == GdprConsentStatus.YES);
            if (AdsInternalConfig.ShouldForceGDPRConsent) NotifyProviders(static provider => provider.GrantGdprConsent());
            rtb?.FetchRtbAdUnitsInfo(adapterRepository.MainProviderManager?.GetCountry());
        }
        events.Send(EventType.AD_INIT_COMPLETED,
            ("ad_tracking_enabled", Helper.IsAdTrackingEnabled()), ("ad_demand_config", DemandConfigFactory.GetTrackingInfo()),
            ("is_tracked_session", events.IsSessionTracked));
        foreach (var manager in new FullScreenAdManager?[] { interstitial, rewarded, offerWall })
            if (manager is not null && AdsInternalConfig.GetInitDelaySeconds(manager.AdType) is >= 0 and var delay)
                engineFacade.StartRoutine(CoroutineUtils.ExecuteAfterTime(delay, () => manager.Load(false)));
        Callbacks.OnInitializationFinished?.Invoke();
    }

    void UpdateGdprConsentStatus(bool isGranted) => NotifyProviders(provider => provider.SetGdprConsent(isGranted));

    void NotifyProviders(Action<ProviderManager> tell)
    {
        if (!CanNotifyProviders) return;
        foreach (var provider in Providers) tell(provider);
    }
}
