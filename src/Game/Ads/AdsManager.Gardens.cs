using Aldervane.Ads.Api.Models;
using Hollyrest;
using Verrow.Common.Ads;
using static Hollyrest.GameConstants;

namespace Tollmere.Ads;

// After a garden was handed in: how many there were today, and whether something comes that nobody has asked for.
public partial class AdsManager
{
    const string ChallengeCountFlag = SaveKeys.Ads.ChallengeCount, DayEndFlag = SaveKeys.Ads.ChallengeCountUntil,
        PlayerSettings = SaveKeys.Paths.PlayerSettingsFilename, HasPaid = SaveKeys.Ads.HasDoneIAP;

    /// Of the tutorial, when it isn't there.
    const int UsualLessons = 9;

    const int UsualDaysWithout = 21;

    const string Interstitial = ConstAdsPlacements.ChallengeInterstitial;

    int interval = 1;

    /// Whether this player sees any at all.
    public bool PostSubmitAdsActiveCache { get; internal set; }

    /// With the season's pass, from the level on at which it opens.
    public bool CanTurnOffAds => PostSubmitAdsActiveCache && Configs.Ads.CanBeTurnedOff && GlobalData.Level >= Configs.SeasonPass.UnlockLevel;

    public bool CanShowPostSubmitAds => PostSubmitAdsActiveCache && !SkipPostSubmitAds;

    /// Only every so manieth garden after the tutorial brings one.
    public bool SkipPostSubmitAds =>
        (ChallengeUtils.EnteredCount - (Engine.Get<NUFManager>()?.ChallengeProgression?.NUFChallengeCount ?? UsualLessons) - 1) % interval != 0;

    /// New players are spared, and so is whoever has paid for something.
    async Task CheckPostSubmitAdsActive()
    {
        var rule = JSONUtils.ProcessToDict<object>(Configs.Ads.PostChallengeSubmitAds) ?? [];
        int days = rule.GetInt("MinDaySinceInstall", UsualDaysWithout);
        interval = Math.Max(1, rule.GetInt("Frequency"));
        PostSubmitAdsActiveCache = rule.GetBool("Enabled") && NUFManager.IsOver
            && DaysSinceFirstInstall >= (days < 0 ? UsualDaysWithout : days) && !await HasUserDoneIAP();
    }

    static long DaysSinceFirstInstall => AuthServices.FirstLogin is { } first ? (Time.Now - Time.ToLong(first)) / Time.Day : 0;

    /// Who can't be asked about counts as having paid.
    static async Task<bool> HasUserDoneIAP()
    {
        if (LocalStorage.GetFlag(PlayerSettings, HasPaid, false)) return true;
        var answer = await UserServices.GetUserPurchaseHistory(1);
        if (!answer.IsSuccess) return true;
        if (answer.Data?.PurchaseTansactions is not { Count: > 0 }) return false;
        LocalStorage.SaveFlag(PlayerSettings, HasPaid, true);
        return true;
    }

    void OnPaid()
    {
        PostSubmitAdsActiveCache = false;
        LocalStorage.SaveFlag(PlayerSettings, HasPaid, true);
    }

    /// Ends when the game has the player back. The publisher hears of the chances that pass, too.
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

    // ---- how many there were today ----

    public static long ChallengeCount => LocalStorage.GetFlag(File, ChallengeCountFlag, 0L);

    void UpdateChallengeCount()
    {
        if (GlobalData.Level >= PostChallengeVideoData.MinLevel) Note($"ChallengeCount: {LocalStorage.IncrementFlag(File, ChallengeCountFlag, 1)}");
    }

    /// Also when the last one ended while the game was closed. Summer time or a journey only move the end of the same day.
    static void BeginDay(long end)
    {
        if (Math.Abs(LocalStorage.GetFlag(File, DayEndFlag, 0L) - end) < Time.Day / 2) return;
        LocalStorage.SaveFlags(File, new Dictionary<string, object?> { [ChallengeCountFlag] = 0L, [DayEndFlag] = end });
    }

    /// Whether this garden of the day comes with the offer of a video.
    public bool IsChallengeBonusDue => PostChallengeVideoData.Frequency?.ChallengeCounts.Contains((int)ChallengeCount) == true
        && IsRVAvailable(ConstAdsPlacements.ChallengeBonus) && IsAdsReady(ConstAdsPlacements.ChallengeBonus);
}
