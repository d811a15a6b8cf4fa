namespace Hollyrest;

/// A flower of the rating. Its data is its index and the callback for a tap.
public class RatingItem : Layout<RatingItem.Data>
{
    public new sealed record Data(int Index, Action<int> Action);

    readonly ToggleImageColorAlpha toggleImageColorAlpha = null!;
    readonly ToggleShadowAlpha toggleShadowAlpha = null!;

    IEnumerable<ToggleAnimation> Toggles => [toggleImageColorAlpha, toggleShadowAlpha];

    protected override void Take(Data data)
    {
        foreach (var toggle in Toggles)
        {
            TweenUtils.SafeKill(toggle.Sequence);
            toggle.Set(true);
        }
    }

    public void PlayColorAnimation(bool open)
    {
        foreach (var toggle in Toggles)
        {
            TweenUtils.SafeKill(toggle.Sequence);
            toggle.Play(open);
        }
    }

    public void OnPressed() => Shown?.Action(Shown.Index);
}
