namespace Hollyrest;

/// One of the flowers that a rating is made of. It is told its place among them, and whom to tell of a tap.
public class RatingItem : Layout
{
    public new sealed record Data(int Index, Action<int> Action);

    readonly ToggleImageColorAlpha toggleImageColorAlpha = null!;
    readonly ToggleShadowAlpha toggleShadowAlpha = null!;

    Data? data;

    IEnumerable<ToggleAnimation> Toggles => [toggleImageColorAlpha, toggleShadowAlpha];

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        foreach (var toggle in Toggles)
        {
            TweenUtils.SafeKill(toggle.Sequence);
            toggle.Set(false);
        }
    }

    /// It opens its petals, or closes them.
    public void PlayColorAnimation(bool open)
    {
        foreach (var toggle in Toggles)
        {
            TweenUtils.SafeKill(toggle.Sequence);
            toggle.Play(open);
        }
    }

    public void OnPressed() => data?.Action(data.Index);
}
