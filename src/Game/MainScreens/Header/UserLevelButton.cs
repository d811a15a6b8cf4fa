using Tollmere.Econ;

namespace Hollyrest;

/// A player's level, in a ring that fills on the way to the next one.
public class UserLevelButton : Layout, IHeaderElement
{
    readonly Label levelLabel = null!;
    readonly Ring levelBar = null!;
    readonly UserLevelButtonAnimation? userLevelButtonAnimation;

    UserLevelButtonData? userLevelButtonData;
    Sequence? headerAnimation;

    public int Level { get; set => levelLabel.Text = $"{field = value}"; }

    /// Progress to the next level, from 0 to 1. At 0 the ring is hidden.
    public float Fill
    {
        get;
        set
        {
            levelBar.FillAmount = field = value;
            levelBar.Enabled = value > 0;
        }
    }

    /// True while an animation fills the ring with new experience points.
    public bool IsFilling => headerAnimation is { IsPlaying: true } || userLevelButtonAnimation is { IsFilling: true };

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref userLevelButtonData)) return;
        long flying = FlyUpAnimationController.Controller?.GetCurrencyAnimatingAmount(new(Table.Currency, Currency.StoreXP, 0)) ?? 0;
        long landed = (userLevelButtonData.PlayerXpState?.Xp ?? 0) - flying;
        (Level, Fill) = (UserLevelUtils.GetLevel(landed), UserLevelUtils.GetProgress(landed));
    }

    /// Stores the data for the next animation, which shows the change.
    public void SetDataWithoutVisualChange(object? data) => CheckData(data, ref userLevelButtonData);

    public Sequence AnimateToCurrentValuesHeader() => headerAnimation = new Sequence().Append(userLevelButtonAnimation?.DoHeaderAnimation(userLevelButtonData));
    public Sequence AnimateToCurrentValuesPopup(int level) => new Sequence().Append(userLevelButtonAnimation?.DoPopupAnimation(userLevelButtonData, level));

    public void SetStyle(HeaderSettings.Styles style)
    {
        HeaderSettings.SetGround(levelBar.Object.Parent!.Get<Box>()!, style);
        levelLabel.Color = HeaderSettings.GetColors(style).Ink;
    }

    public void OnPressed() => userLevelButtonData?.OnPressed?.Invoke();
}
