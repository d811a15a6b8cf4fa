using System.Globalization;

namespace Hollyrest;

/// Hands the player a title that he has won since his last visit: it flies to its place, and is the one that he shows. One a visit.
public class TitileAchievedAnimation : Layout
{
    const string PendingTitles = "PendingTitles";

    public override void OnEnable() => SetDirty();

    public override void Refresh()
    {
        base.Refresh();
        if (NUFManager.IsNUFFlowActive || NUFManager.GetFlag("firstTitleTooltip", false)) return;
        var won = GlobalData.GameData?.UserTitles.GetAll().Find(static title => LocalStorage.GetFlag(PendingTitles, Key(title), false));
        if (won is null) return;
        EffectsLayerController.Controller?.PlayTitleClaimAnimation();
        _ = Engine.Get<UserManager>()?.SetTitle(won.Id);
        LocalStorage.SaveFlag(PendingTitles, Key(won), false);
    }

    static string Key(UserTitleData title) => title.Id.ToString(CultureInfo.InvariantCulture);
}
