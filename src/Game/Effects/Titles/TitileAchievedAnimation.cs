using System.Globalization;

namespace Hollyrest;

/// Shows the player's first title: it flies to its place on the profile and is selected there. Later titles have to be selected by the player.
public class TitileAchievedAnimation : Layout
{
    const string PendingTitles = SaveKeys.Titles.FileName;

    /// A title can be won in a popup above the profile.
    public override void OnCreate() => this.Listen(EngineEvent.OnPopupClosed, SetDirty, whileEnabled: true);

    public override void OnEnable() => SetDirty();

    public override void Refresh()
    {
        base.Refresh();
        if (NUFManager.IsNUFFlowActive || NUFManager.GetFlag(SaveKeys.NUFFlags.FirstTitleTooltipShown, false)) return;
        if (Object.Above<ProfileLayout>() is not { IsViewingMyself: true } || GlobalData.UserData?.Profile is null) return;
        var won = GlobalData.GameData?.UserTitles.GetAll().Find(static title => LocalStorage.GetFlag(PendingTitles, Key(title), false));
        if (won is null || CanvasManager.Instance is not { PopupCount: 0 } canvas) return;
        // The target for the first title appears a moment after the profile, so this is tried again on the next frame.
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
