using System.Globalization;

namespace Hollyrest;

/// Hands the player his first title: it flies to its place on his profile, and is the one that he shows from then on. Later ones wait to be chosen.
public class TitileAchievedAnimation : Layout
{
    const string PendingTitles = SaveKeys.Titles.FileName;

    /// Some are won in a popup above the profile.
    public override void OnCreate() => this.Listen(EngineEvent.OnPopupClosed, SetDirty, whileEnabled: true);

    public override void OnEnable() => SetDirty();

    public override void Refresh()
    {
        base.Refresh();
        if (NUFManager.IsNUFFlowActive || NUFManager.GetFlag(SaveKeys.NUFFlags.FirstTitleTooltipShown, false)) return;
        if (Object.Above<ProfileLayout>() is not { IsViewingMyself: true } || GlobalData.UserData?.Profile is null) return;
        var won = GlobalData.GameData?.UserTitles.GetAll().Find(static title => LocalStorage.GetFlag(PendingTitles, Key(title), false));
        if (won is null || CanvasManager.Instance is not { PopupCount: 0 } canvas) return;
        // The first title's place shows a moment later than the profile.
        if (canvas.FindUITarget("ProfileUserTitle") is not { } place)
        {
            SetDirty();
            return;
        }
        place.Get<UserTitlePopAnimation>()?.Prepare();
        EffectsLayerController.Controller?.PlayTitleClaimAnimation();
        LocalStorage.SaveFlag(PendingTitles, Key(won), false);
        _ = Engine.Get<UserManager>()?.SetTitle(won.Id);
    }

    static string Key(UserTitleData title) => title.Id.ToString(CultureInfo.InvariantCulture);
}
