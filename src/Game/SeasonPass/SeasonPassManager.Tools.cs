using System.Globalization;
using Kinloft.Common;
using Verrow.Common.SeasonPass;

namespace Hollyrest;

// Debug menu entries that change the progress in a season pass, either on the server or, in debug mode, only in the game.
public partial class SeasonPassManager
{
    const string Folder = "User/Season Pass";

    SeasonPassType debugSeasonPassType = SeasonPassType.SeasonPass;

    /// Debug mode: the state of the season passes is kept and changed only in the game, until the mode is switched off or the game restarts.
    public bool DebugMode { get; private set; }

    void AddTools()
    {
        DebugMenu.AddButton($"{Folder}/PassType", new DebugButton.LayoutData(
            () => debugSeasonPassType = debugSeasonPassType == SeasonPassType.SeasonPass ? SeasonPassType.NewUserSeasonPass : SeasonPassType.SeasonPass,
            () => $"Pass: {debugSeasonPassType}"), -10);
        DebugMenu.AddButton("Tests/UI/Animations/PlayRezozoReve", () =>
        {
            if (RegularSeasonPassData is { } pass) Scene.All<SeasonPassUnlockAnimationController>().FirstOrDefault()?.Play(pass);
        });
        DebugMenu.AddButton($"{Folder}/Reset NUF Flags", static () =>
        {
            NUFManager.SaveFlag(SeasonPassPopup.TutorialDoneFlag, false);
            NUFManager.SaveFlag(SeasonPassPopup.TutorialShownFlag, false);
        }, -9);
        DebugMenu.AddButton($"{Folder}/Reset Progress", () => Change(SeasonPassServices.ResetSeasonPass, static known =>
        {
            known.IsPaid = false;
            foreach (var track in known.Progress ?? []) (track.Progress, track.NextReward) = (0, 0);
        }));
        DebugMenu.AddButton($"{Folder}/Set Progress(int)", () =>
        {
            if (int.TryParse(DebugMenu.InputText, CultureInfo.InvariantCulture, out int progress) && progress >= 0) SetProgress(progress);
        });
        ShowTools();
    }

    (string Name, Action Press)[] ToolsOf(bool debugMode) => debugMode
        ?
        [
            ("Disable Debug", () => SetDebugMode(false)), ("TogglePaid", TogglePaid),
            ("Add 1 Progress", () => AddProgress(1)), ("Add 10 Progress", () => AddProgress(10)), ("RemoveProgress", () => AddProgress(-1)),
        ]
        :
        [
            ("Enable Debug", () => SetDebugMode(true)),
            ("+1 Progress Server", () => AddProgress(1)), ("+10 Progress Server", () => AddProgress(10)), ("-1 Progress Server", () => AddProgress(-1)),
        ];

    void ShowTools()
    {
        foreach (var (name, _) in ToolsOf(!DebugMode)) DebugMenu.Remove($"{Folder}/{name}");
        foreach (var (name, press) in ToolsOf(DebugMode)) DebugMenu.AddButton($"{Folder}/{name}", press);
    }

    void SetDebugMode(bool isOn)
    {
        DebugMode = isOn;
        ShowTools();
        _ = FetchProgress();
    }

    void TogglePaid() => ChangeLocally(static known =>
    {
        known.IsPaid = !known.IsPaid;
        Log.LogChannel($"paid: {known.IsPaid}");
    });

    /// In debug mode, the up and down arrow keys change the progress in the open pass.
    public void HandleDebugKeys(SeasonPassData pass)
    {
        int step = !DebugMode ? 0 : Keyboard.IsPressedThisFrame(Key.Up) ? 1 : Keyboard.IsPressedThisFrame(Key.Down) ? -1 : 0;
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
        if (DebugMode) ChangeLocally(here);
        else if (this[debugSeasonPassType] is { } pass && await ask([pass[0].Id, pass[1].Id]) is { IsSuccess: true, Data: { } progress })
        {
            pass.Set(progress);
            RaiseChanged(pass);
        }
    }

    void ChangeLocally(Action<SeasonPassProgressDto> change)
    {
        if (this[debugSeasonPassType] is not { } pass) return;
        change(pass.ProgressData);
        RaiseChanged(pass);
    }

    static void RaiseChanged(SeasonPassData pass)
    {
        Log.LogChannel($"progress: {JSONUtils.ToJsonString(pass.ProgressData)}");
        EventManager.Invoke(GameEvent.OnSeasonPassUpdated);
    }

    /// Claims in debug mode: a debug route of the server grants the reward, and the progress changes only in the game.
    static async Task<Response<SeasonPassRewardClaimResponse>> ClaimInDebugMode(SeasonPassData pass, RewardTrackData track, int rewardIndex)
    {
        await DebugAdjustHelper.Adjust(track.GetRewards(rewardIndex) ?? []);
        return await SeasonPassServices.MockClaim(pass.Id, track.Id);
    }
}
