using System.Globalization;
using Kinloft.Common;
using Verrow.Common.SeasonPass;

namespace Hollyrest;

// For developers: the server changes how far one of the passes is.
public partial class SeasonPassManager
{
    const string Folder = "User/Season Pass";

    SeasonPassType debugSeasonPassType = SeasonPassType.SeasonPass;

    void AddTools()
    {
        DebugMenu.AddLabel($"{Folder}/Pass", () => debugSeasonPassType.ToString());
        DebugMenu.AddButton($"{Folder}/Other Pass",
            () => debugSeasonPassType = debugSeasonPassType == SeasonPassType.SeasonPass ? SeasonPassType.NewUserSeasonPass : SeasonPassType.SeasonPass);
        DebugMenu.AddButton($"{Folder}/Reset NUF Flags", static () =>
        {
            NUFManager.SaveFlag(SeasonPassPopup.LessonDone, false);
            NUFManager.SaveFlag(SeasonPassPopup.TutorialShown, false);
        });
        DebugMenu.AddButton($"{Folder}/Reset Progress", () => Change(SeasonPassServices.ResetSeasonPass));
        DebugMenu.AddButton($"{Folder}/Set Progress", () =>
        {
            if (int.TryParse(DebugMenu.InputText, CultureInfo.InvariantCulture, out int progress) && progress >= 0)
                Change(tracks => SeasonPassServices.SetDebugProgress(tracks, progress));
        });
        foreach (int step in (int[])[1, 10, -1])
            DebugMenu.AddButton($"{Folder}/{step:+0;-0} Progress",
                () => Change(tracks => SeasonPassServices.SetDebugProgress(tracks, this[debugSeasonPassType]!.Progress + step)));
    }

    async void Change(Func<List<int>, Task<Response<SeasonPassProgressDto>>> change)
    {
        if (this[debugSeasonPassType] is not { } pass || await change([pass[0].Id, pass[1].Id]) is not { IsSuccess: true, Data: { } progress }) return;
        pass.Set(progress);
        EventManager.Invoke(GameEvent.OnSeasonPassUpdated);
    }
}
