using System.Collections;
using System.Globalization;
using Kinloft.Client.PlayerXp;
using Verrow.Common.SeasonPass;
using static Hollyrest.GameConstants.Configs;
using static Hollyrest.UIAnalyticsEnums;

namespace Tollmere.Analytics;

/// Reports the player's progress in the season passes. A step is only reported if the progress is exactly at its threshold.
public sealed class SeasonPassTracker : Tracker
{
    const string File = SaveKeys.Analytics.Filename, PassKey = SaveKeys.Analytics.CurrentSeasonPass, NewUserPassKey = SaveKeys.Analytics.NewUserSeasonPass,
        EnrolledKey = SaveKeys.Analytics.NewUserSeasonPassEnrolled;

    /// Seconds to wait for the pass after a level-up, because the server adds it with a delay.
    const double MaxWaitSeconds = 10;

    /// Last known progress, by pass id.
    readonly Dictionary<int, int> progressDict = [];

    static SeasonPassManager? Manager => Engine.Get<SeasonPassManager>();
    static IEnumerable<SeasonPassData> Passes => Manager?.AllSeasonPassDatas ?? [];

    public override void Init()
    {
        ListenTo(AnalyticsEvent.OnLevelUp, (PlayerXpLevelUpEvent gained) =>
        {
            if (gained.HasReached(SeasonPass.UnlockLevel)) Manager?.Run(TrackEnrolmentWhenLoaded(SeasonPassType.SeasonPass));
            bool isForNewUsers = SeasonPass.NewUserPass.FeatureEnabled && gained.HasReached(SeasonPass.NewUserPass.UnlockLevel);
            if (isForNewUsers) Manager?.Run(TrackEnrolmentWhenLoaded(SeasonPassType.NewUserSeasonPass));
        });
        ListenTo(AnalyticsEvent.OnSeasonPassUpdated, _ =>
        {
            foreach (var pass in Passes)
            {
                // New players may have reached the required level before their pass began, in which case no level-up enrols them.
                if (pass is { IsNewUserPass: true, IsLocked: false }) TrackEnrolment(pass);
                TrackInitialUnlocks(pass);
            }
        });
        ListenTo(AnalyticsEvent.OnSeasonPassProgressAdded, _ => { foreach (var pass in Passes) TrackProgress(pass); });
        ListenTo(AnalyticsEvent.OnSeasonPassProgressInit, _ => { foreach (var pass in Passes) progressDict[pass.Id] = pass.Progress; });
        ListenTo(AnalyticsEvent.OnSeasonPassClaimed, ((int Track, SeasonPassData Pass) claimed) =>
            Track(claimed.Pass, $"claim_reward_{NameOf(claimed.Track)}"));
        ListenTo(GameEvent.OnSeasonPassPurchased, (SeasonPassData pass) => Track(pass, "activate"));
        ListenTo(AnalyticsEvent.OnSeasonPassSelectionLayoutTapped, (SeasonPassData pass) =>
            ShowTap("garden_pass_selection", pass.IsNewUserPass ? "welcome_pass_access" : "monthly_pass_access"));
        ListenTo(AnalyticsEvent.OnSeasonPassActivationPopupOpened, ((SeasonPassData Pass, string Interaction) opened) =>
            ShowTap(opened.Pass.ScreenName, opened.Interaction));
    }

    static string NameOf(int track) => track == SeasonPassData.FreeTrack ? "free" : "premium";

    static IEnumerable<int> TracksOf(SeasonPassData pass) => Enumerable.Range(0, pass.Count);

    static IEnumerator TrackEnrolmentWhenLoaded(SeasonPassType type)
    {
        double end = Loop.Now + MaxWaitSeconds;
        while (Manager?[type] is null)
        {
            if (Loop.Now > end)
            {
                Log.LogException(new TimeoutException($"Failed to send season pass liveops_progress enroll analytics for type {type}"));
                yield break;
            }
            yield return null;
        }
        TrackEnrolment(Manager[type]!);
    }

    static void TrackEnrolment(SeasonPassData pass)
    {
        if (!pass.IsNewUserPass || IsFirstTime(EnrolledKey, pass)) Track(pass, "enroll");
    }

    /// Returns true on the first call for a pass, and saves the pass id under the key.
    static bool IsFirstTime(string key, SeasonPassData pass)
    {
        string id = pass.Id.ToString(CultureInfo.InvariantCulture);
        if (LocalStorage.GetFlag(File, key, "") == id) return false;
        LocalStorage.SaveFlag(File, key, id);
        return true;
    }

    /// Reports rewards that require no progress, and are therefore unlocked from the start.
    static void TrackInitialUnlocks(SeasonPassData pass)
    {
        if (pass.Progress != 0 || !IsFirstTime(pass.IsNewUserPass ? NewUserPassKey : PassKey, pass)) return;
        foreach (int track in TracksOf(pass))
            if (pass[track] is { Count: > 0 } steps && steps.GetRequired(0) == 0) Track(pass, $"unlock_{NameOf(track)}");
    }

    void TrackProgress(SeasonPassData pass)
    {
        int progress = pass.Progress;
        if (progressDict.TryGetValue(pass.Id, out int last) && last == progress) return;
        progressDict[pass.Id] = progress;
        if (progress == 0) return;
        foreach (int track in TracksOf(pass))
            if (pass[track].Required.Contains(progress)) Track(pass, $"unlock_{NameOf(track)}");
        if (progress == pass.MaxProgress) Track(pass, "completed");
    }

    static void Track(SeasonPassData pass, string action)
    {
        if (Manager is not { IsVisible: true }) return;
        string kind = pass.IsNewUserPass ? "Garden_Pass_New_User" : "Garden_Pass";
        var report = new Dictionary<string, object?>
        {
            ["liveops_id"] = pass.Id,
            ["liveops_name"] = pass.IsNewUserPass ? kind : $"{kind}_{pass.CMSData.Name}",
            ["liveops_type"] = "Milestone",
            ["liveops_subtype"] = kind,
            ["start_time"] = Time.ToAnalyticsString(pass.Start),
            ["end_time"] = Time.ToAnalyticsString(pass.End),
            ["is_activated"] = pass.IsPaid,
            ["last_threshold"] = pass.Progress == pass.MaxProgress ? pass.Progress
                : TracksOf(pass).Max(track => pass[track].Required.FindLast(step => step <= pass.Progress)),
            ["final_threshold"] = pass.MaxProgress,
            ["progress"] = pass.Progress,
            ["action"] = action,
        };
        foreach (int track in TracksOf(pass))
            report[$"last_claimed_threshold_{NameOf(track)}"] = pass[track].NextRewardIndex < 1 ? -1 : pass[track].PreviousRequired;
        Send("liveops_progress", report);
    }

    static void ShowTap(string screen, string tapped) => Show(new()
    {
        ScreenId = screen, ScreenName = screen, ScreenCategory = "garden_pass", InteractionType = UIInteractionType.Tap, InteractionObject = tapped,
    });
}
