using System.Globalization;
using Kinloft.Common;
using Verrow.Common.SeasonPass;

namespace Hollyrest;

// For developers: how far one of the passes is. The server changes it, or the game alone, which then asks nobody.
public partial class SeasonPassManager
{
    const string Folder = "User/Season Pass", Enable = $"{Folder}/Enable Debug", Disable = $"{Folder}/Disable Debug", TogglePaid = $"{Folder}/TogglePaid";

    SeasonPassType debugSeasonPassType = SeasonPassType.SeasonPass;

    /// Whether the passes are here alone, until the next start.
    public bool DebugMode { get; private set; }

    void AddTools()
    {
        DebugMenu.AddButton($"{Folder}/PassType", new DebugButton.LayoutData(
            () => debugSeasonPassType = debugSeasonPassType == SeasonPassType.SeasonPass ? SeasonPassType.NewUserSeasonPass : SeasonPassType.SeasonPass,
            () => $"Pass: {debugSeasonPassType}"));
        DebugMenu.AddButton("Tests/UI/Animations/PlayRezozoReve", () =>
        {
            if (RegularSeasonPassData is { } pass) Scene.All<SeasonPassUnlockAnimationController>().FirstOrDefault()?.Play(pass);
        });
        DebugMenu.AddButton($"{Folder}/Reset NUF Flags", static () =>
        {
            NUFManager.SaveFlag(SeasonPassPopup.LessonDone, false);
            NUFManager.SaveFlag(SeasonPassPopup.TutorialShown, false);
        });
        DebugMenu.AddButton($"{Folder}/Reset Progress", () => Change(SeasonPassServices.ResetSeasonPass, static known =>
        {
            known.IsPaid = false;
            foreach (var track in known.Progress ?? []) (track.Progress, track.NextReward) = (0, 0);
        }));
        DebugMenu.AddButton($"{Folder}/Set Progress", () =>
        {
            if (int.TryParse(DebugMenu.InputText, CultureInfo.InvariantCulture, out int progress) && progress >= 0) SetProgress(progress);
        });
        foreach (int step in (int[])[1, 10, -1]) DebugMenu.AddButton($"{Folder}/{step:+0;-0} Progress", () => AddProgress(step));
        DebugMenu.AddButton(Enable, () => SetDebugMode(true));
    }

    void SetDebugMode(bool isOn)
    {
        DebugMode = isOn;
        if (isOn)
        {
            DebugMenu.Remove(Enable);
            DebugMenu.AddButton(Disable, () => SetDebugMode(false));
            DebugMenu.AddButton(TogglePaid, () => ChangeHere(static known => known.IsPaid = !known.IsPaid));
        }
        else
        {
            DebugMenu.Remove(Disable);
            DebugMenu.Remove(TogglePaid);
            DebugMenu.AddButton(Enable, () => SetDebugMode(true));
        }
        _ = FetchProgress();
    }

    /// While the passes are here alone, the arrow keys move the one that is open.
    public void FollowKeys(SeasonPassData pass)
    {
        int step = !DebugMode ? 0 : Keyboard.WentDown(Key.Up) ? 1 : Keyboard.WentDown(Key.Down) ? -1 : 0;
        if (step == 0) return;
        foreach (var track in pass.ProgressData.Progress ?? []) track.Progress += step;
        Log.LogError($"progress: {JSONUtils.ToJsonString(pass.ProgressData)}");
        EventManager.Invoke(GameEvent.OnSeasonPassUpdated, pass);
    }

    void AddProgress(int more) => SetProgress((this[debugSeasonPassType]?.Progress ?? 0) + more);

    void SetProgress(int progress) => Change(tracks => SeasonPassServices.SetDebugProgress(tracks, progress), known =>
    {
        foreach (var track in known.Progress ?? []) track.Progress = progress;
    });

    async void Change(Func<List<int>, Task<Response<SeasonPassProgressDto>>> ask, Action<SeasonPassProgressDto> here)
    {
        if (DebugMode) ChangeHere(here);
        else if (this[debugSeasonPassType] is { } pass && await ask([pass[0].Id, pass[1].Id]) is { IsSuccess: true, Data: { } progress })
        {
            pass.Set(progress);
            EventManager.Invoke(GameEvent.OnSeasonPassUpdated);
        }
    }

    void ChangeHere(Action<SeasonPassProgressDto> change)
    {
        if (this[debugSeasonPassType] is not { } pass) return;
        change(pass.ProgressData);
        EventManager.Invoke(GameEvent.OnSeasonPassUpdated);
    }

    /// The server gives the reward all the same, as it gives developers anything.
    static async Task<Response<SeasonPassRewardClaimResponse>> ClaimHere(SeasonPassData pass, RewardTrackData track, int rewardIndex)
    {
        await DebugAdjustHelper.Adjust(track.GetRewards(rewardIndex) ?? []);
        return await SeasonPassServices.MockClaim(pass.Id, track.Id);
    }
}
