using System.Collections;

namespace Hollyrest;

/// Shows how long a limited item is still available, during its last days.
public class ItemCountdown : Layout
{
    public new sealed record Data(ItemData? ItemData, Action? OnCountdownExpired = null);

    readonly SceneObject root = null!;
    readonly Label timeLeft = null!;
    readonly ProceduralImageShadow? shadow;

    /// Dims the countdown in its open state.
    readonly ToggleAnimation? toggleAnimation;

    Data? data;
    bool shouldShow;

    public SceneObject Root => root;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref this.data);
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        UpdateCountdown();
        StopRoutines();
        if (shouldShow) Run(Tick());
    }

    void UpdateCountdown()
    {
        var left = data?.ItemData?.GetLimitedTimeLeft() ?? default;
        shouldShow = ShouldShow((int)Math.Floor(left.TotalDays));
        root.ActiveSelf = shouldShow;
        timeLeft.Text = shouldShow ? TextFormat.GetTimeShort(left) : "";
    }

    public bool ShouldShow(int daysLeft) => data?.ItemData is { } item
        && GameConstants.Configs.ItemDisplay.LimitedItemShowExpiryTime is { Enabled: true } setting && daysLeft <= setting.MinDaysToShow
        && !ItemUtils.IsNUFSpecialtyCollection(item.Id) && item.IsSpecialty() && !item.IsExpired();

    IEnumerator Tick()
    {
        yield return Wait.Seconds(1);
        Refresh();
        if (!shouldShow) data?.OnCountdownExpired?.Invoke();
    }

    public async void SetDim(bool show, bool animated = false, float delay = 0)
    {
        if (delay > 0) await Wait.Seconds(delay);
        if (IsDestroyed) return;
        if (animated) toggleAnimation?.Play(show);
        else toggleAnimation?.Set(show);
        shadow.SetEnabled(!show);
    }
}
