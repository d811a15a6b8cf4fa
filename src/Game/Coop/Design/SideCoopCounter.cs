namespace Hollyrest;

/// At the side of a garden that is being designed: how many tokens it brings so far.
public class SideCoopCounter : Layout<int>
{
    readonly Label counterLabel = null!;
    readonly ImageLoader imageLoader = null!;
    readonly CoopCountdownLayout coopCountdown = null!;

    int count, displayCount;

    public SideCoopCounterAnimation Animation => field ??= Get<SideCoopCounterAnimation>()!;

    /// Takes their number. More are counted as they arrive, fewer at once.
    protected override void Take(int tokens)
    {
        count = tokens;
        displayCount = Math.Min(displayCount, count);
        imageLoader.SetData(GlobalData.CoopData?.CurrencyData?.ImageMedium);
        Refresh();
    }

    public override void Refresh()
    {
        base.Refresh();
        counterLabel.Text = $"{displayCount}";
        if (Engine.Get<CoopManager>() is { IsEventLive: true, Data: { } coop }) coopCountdown.SetData(coop.EndTime);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        coopCountdown.SetActive(coopCountdown.ShowAlert);
    }

    public void IncreaseDisplayCountByOne() => Show(Math.Min(displayCount + 1, count));
    public void SyncDisplayCount() => Show(count);

    void Show(int tokens)
    {
        displayCount = tokens;
        SetDirty();
    }

    public override void Clear()
    {
        base.Clear();
        coopCountdown.Clear();
        Show(count = 0);
    }
}
