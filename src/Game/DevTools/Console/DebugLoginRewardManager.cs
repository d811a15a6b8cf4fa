using Kinloft.Common;
using Verrow.Common.LoginRewards;

namespace Hollyrest;

/// Console entries that reach the login rewards of later days. The server counts the days, so it has to change them.
public static class DebugLoginRewardManager
{
    const string Folder = "User/Login Reward";

    /// Number of rewards in the monthly track.
    const int Month = 30;

    static DateTime dailyLastModified, monthlyLastModified;

    static LoginRewardManager? Manager => Engine.Get<LoginRewardManager>();

    public static UserLoginRewardData? DailyRewardData => Manager?.DailyRewardData;
    public static UserLoginRewardData? MonthlyRewardData => Manager?.MonthlyRewardData;

    public static void AddDebug()
    {
        DebugMenu.AddButton($"{Folder}/Force Fetch Progress", static () => _ = Manager?.FetchProgress());
        AddTrack("Daily", static () => DailyRewardData, SetDailyProgress);
        AddTrack("Monthly", static () => MonthlyRewardData, SetMonthlyProgress);
        DebugMenu.AddButton($"{Folder}/Progress 1 Day", ForceProgressForward);
        DebugMenu.AddLabel($"{Folder}/Daily LastModified =", static () => Time.ToFormattedString(dailyLastModified));
        DebugMenu.AddLabel($"{Folder}/Monthly LastModified =", static () => Time.ToFormattedString(monthlyLastModified));
        DebugMenu.AddButton($"{Folder}/Monthly/Monthly Set Complete", static () => SetMonthlyProgress(Month));
        DebugMenu.AddButton($"{Folder}/Monthly/Monthly Set 1 away from Complete", static () => SetMonthlyProgress(Month - 1));
    }

    static void AddTrack(string name, Func<UserLoginRewardData?> get, Action<int> set)
    {
        Add("TrackId: ", static track => track.TrackId);
        Add("Progress =", static track => track.RewardTrackData.Progress);
        Add("Next Reward =", static track => track.RewardTrackData.NextRewardIndex);
        Add("Next Required =", static track => track.RewardTrackData.NextRequired);
        Add("Claimable =", static track => track.IsClaimable);
        Add("NRDateTime =", static track => Time.ToFormattedString(Time.ToDateTime(track.NextRewardTime)));
        Add("TimeLeftInCycle =", static track => track.TimeLeftInCycle);
        DebugMenu.AddButton($"{Folder}/{name}/{name} Reset Progress", () => set(0));

        void Add(string what, Func<UserLoginRewardData, object> read) =>
            DebugMenu.AddLabel($"{Folder}/{name}/{name} {what}", () => get() is { } track ? $"{read(track)}" : "");
    }

    static async void SetDailyProgress(int progress)
    {
        if (await SetTrackProgress(progress, DailyRewardData)) Tell("SetDailyProgress", DailyRewardData);
    }

    static async void SetMonthlyProgress(int progress)
    {
        if (await SetTrackProgress(progress, MonthlyRewardData)) Tell("SetMonthlyProgress", MonthlyRewardData);
    }

    static void Tell(string what, UserLoginRewardData? track) => Log.LogChannel($"{what}: {track?.RewardTrackData.Progress} TrackId: {track?.TrackId}");

    /// Sets the progress on the server, then fetches it again, which also updates the store and its badges.
    static async Task<bool> SetTrackProgress(int progress, UserLoginRewardData? track) =>
        IsLoaded(track) && await Fetch(await LoginRewardServices.DebugSetProgress(track.TrackId, progress));

    static async void ForceProgressForward()
    {
        dailyLastModified = await AdjustLastModifiedDate(DailyRewardData, -Time.Day) ?? dailyLastModified;
        monthlyLastModified = await AdjustLastModifiedDate(MonthlyRewardData, -Time.Day) ?? monthlyLastModified;
    }

    /// Shifts the dates of the track's claims on the server, as if the player had made them earlier.
    static async Task<DateTime?> AdjustLastModifiedDate(UserLoginRewardData? track, long seconds)
    {
        if (!IsLoaded(track)) return null;
        var answer = await LoginRewardServices.DebugMoveDate(track.TrackId, (int)seconds);
        if (!await Fetch(answer)) return null;
        Log.LogChannel($"AdjustLastModifiedDate: TrackId {track.TrackId} LastModified = {answer.Data!.ModifiedDate}");
        return answer.Data.ModifiedDate;
    }

    static bool IsLoaded([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] UserLoginRewardData? track)
    {
        if (track is null) Log.LogError("The gifts of these days aren't known yet");
        return track is not null;
    }

    static async Task<bool> Fetch<T>(Response<T> answer) where T : class
    {
        if (answer is not { IsSuccess: true, Data: not null } || Manager is not { } manager) return false;
        await manager.FetchProgress();
        return true;
    }
}
