using Aldervane.Ads.Api.Models;
using Hollyrest;
using Verrow.Common.Ads;
using static Hollyrest.GameConstants;

namespace Tollmere.Ads;

// Interstitials after a garden was submitted, and the number of today's submissions.
public partial class AdsManager
{
    const string ChallengeCountFlag = SaveKeys.Ads.ChallengeCount, DayEndFlag = SaveKeys.Ads.ChallengeCountExpiry,
        PlayerSettings = SaveKeys.Paths.PlayerSettingsFilename, HasPaidFlag = SaveKeys.Ads.HasDoneIAP;

    /// Assumed number of challenges in the tutorial while its progress isn't loaded.
    const int DefaultTutorialChallenges = 9;

    const int DefaultDaysWithoutAds = 21;

    const string Interstitial = ConstAdsPlacements.ChallengeInterstitial;

    int interval = 1;

    /// Whether this player gets interstitials at all.
    public bool PostSubmitAdsActiveCache { get; internal set; }

    /// Whether to offer the season pass as a way to turn off interstitials.
    public bool CanTurnOffAds => PostSubmitAdsActiveCache && Configs.Ads.CanBeTurnedOff && GlobalData.Level >= Configs.SeasonPass.UnlockLevel;

    public bool CanShowPostSubmitAds => PostSubmitAdsActiveCache && !SkipPostSubmitAds;

    /// Whether this garden comes without an interstitial. After the tutorial, only every n-th garden has one.
    public bool SkipPostSubmitAds =>
        (ChallengeUtils.EnteredCount - (Engine.Get<NUFManager>()?.ChallengeProgression?.NUFChallengeCount ?? DefaultTutorialChallenges) - 1) % interval != 0;

    /// Decides whether the player gets interstitials. New players and those who have paid for something don't.
    async Task CheckPostSubmitAdsActive()
    {
        var rule = JSONUtils.ProcessToDict<object>(Configs.Ads.PostChallengeSubmitAds) ?? [];
        int days = rule.GetInt("MinDaySinceInstall", DefaultDaysWithoutAds);
        interval = Math.Max(1, rule.GetInt("Frequency"));
        PostSubmitAdsActiveCache = rule.GetBool("Enabled") && NUFManager.IsOver
            && DaysSinceFirstInstall >= (days < 0 ? DefaultDaysWithoutAds : days) && !await HasUserDoneIAP();
    }

    static long DaysSinceFirstInstall => AuthServices.FirstLogin is { } first ? (Time.Now - Time.ToLong(first)) / Time.Day : 0;

    /// Whether the player has ever paid with real money. True if the server doesn't respond, so that no paying player gets interstitials.
    static async Task<bool> HasUserDoneIAP()
    {
        if (LocalStorage.GetFlag(PlayerSettings, HasPaidFlag, false)) return true;
        var answer = await UserServices.GetUserPurchaseHistory(1);
        if (!answer.IsSuccess) return true;
        if (answer.Data?.PurchaseTansactions is not { Count: > 0 }) return false;
        LocalStorage.SaveFlag(PlayerSettings, HasPaidFlag, true);
        return true;
    }

    void OnPaid()
    {
        PostSubmitAdsActiveCache = false;
        LocalStorage.SaveFlag(PlayerSettings, HasPaidFlag, true);
    }

    /// Shows an interstitial if one is due, and completes when it has closed. Skipped opportunities are reported to the ads SDK.
    public async Task OnDesignSubmitPressed()
    {
        if (!PostSubmitAdsActiveCache || Api is not { } api || !api.IsInitialized()) return;
        if (SkipPostSubmitAds)
        {
            api.SkipShowInterstitialOpportunity(At(Interstitial), AdSkipGameReason.GAME_LOGIC_SKIP, "No Reason");
            return;
        }
        var over = new TaskCompletionSource();
        api.Callbacks.OnInterstitialFinished = () =>
        {
            Note("Design Screen Interstitial Finished");
            over.TrySetResult();
        };
        api.Callbacks.OnInterstitialShowFailed = reason =>
        {
            Refuse($"Interstitial Failed: {reason}");
            over.TrySetResult();
            api.LoadInterstitial();
        };
        Note("Show Design Interstitial Screen Ad");
        api.ShowInterstitial(At(Interstitial));
        await over.Task;
    }

    // ---- today's submissions ----

    public static long ChallengeCount => LocalStorage.GetFlag(File, ChallengeCountFlag, 0L);

    void UpdateChallengeCount()
    {
        if (GlobalData.Level >= PostChallengeVideoData.MinLevel) Note($"ChallengeCount: {LocalStorage.IncrementFlag(File, ChallengeCountFlag, 1)}");
    }

    /// Resets the count if a new day has begun, even if that was while the game was closed. A shift of less than half a day is daylight saving time or another
    /// time zone, not a new day.
    static void ResetCountOnNewDay(long end)
    {
        if (Math.Abs(LocalStorage.GetFlag(File, DayEndFlag, 0L) - end) < Time.Day / 2) return;
        LocalStorage.SaveFlags(File, new Dictionary<string, object?> { [ChallengeCountFlag] = 0L, [DayEndFlag] = end });
    }

    /// Whether to offer a video after the latest submission. The configuration lists the day's submissions that have one.
    public bool IsChallengeBonusDue => PostChallengeVideoData.Frequency?.ChallengeCounts.Contains((int)ChallengeCount) == true
        && IsRVAvailable(ConstAdsPlacements.ChallengeBonus) && IsAdsReady(ConstAdsPlacements.ChallengeBonus);
}
