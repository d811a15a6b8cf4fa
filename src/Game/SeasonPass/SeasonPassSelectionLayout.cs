using static Hollyrest.GameConstants;

namespace Hollyrest;

/// One of the passes to choose from, and how far the player is in it.
public class SeasonPassSelectionLayout : Layout
{
    const double SheenDelay = 0.5;

    readonly SeasonPassGroup seasonPassGroup = null!;
    readonly Badge badge = null!;
    readonly Label titleLabel = null!, progressLabel = null!;
    readonly LayoutPressHandler pressHandler = null!;
    readonly RepeatingLightSheenAnimation lightSheen = null!;

    SeasonPassData? seasonPass;
    Sequence? sheen;

    public override void OnCreate() => pressHandler.OnPressed = OnPressed;
    public override void OnEnable() => sheen = Tweens.After(SheenDelay, lightSheen.PlayOnce);
    public override void OnDisable() => TweenUtils.SafeKill(sheen);

    public override void SetData(object? data)
    {
        base.SetData(data);
        Object.ActiveSelf = data is not null;
        if (!CheckData(data, ref seasonPass)) return;
        seasonPassGroup.SetData(seasonPass);
        titleLabel.Text = seasonPass.IsNewUserPass ? StringConstants.WelcomePass : StringConstants.RezozoReve;
        badge.Set(seasonPass.GetClaimableCount(), hideAtZero: true);
        int next = seasonPass.Goal, reached = seasonPass.IsCompleted ? next : seasonPass.Progress;
        progressLabel.Text = reached == 0 ? StringConstants.New : reached == next ? $"{reached}/{next} {Icons.checkmarkThick}" : $"{reached}/{next}";
        progressLabel.Color = reached > 0 && reached == next ? Styles.Get<Color>("leafDark") : Colors.TextDefaultDarkBlue;
    }

    void OnPressed()
    {
        Object.Above<Panel>()?.OnClosePressed();
        EventManager.Invoke(AnalyticsEvent.OnSeasonPassSelectionLayoutTapped, seasonPass);
        CanvasManager.Instance?.OpenPopup<SeasonPassPopup>(seasonPass);
    }

    public override void Clear()
    {
        base.Clear();
        seasonPassGroup.Clear();
    }
}
