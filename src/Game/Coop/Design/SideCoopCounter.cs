namespace Hollyrest;

/// Counter at the side of the design view: the number of tokens that the garden earns.
public class SideCoopCounter : Layout<int>
{
    readonly Label counterLabel = null!;
    readonly ImageLoader imageLoader = null!;
    readonly CoopCountdownLayout coopCountdown = null!;

    int count, displayCount;

    public SideCoopCounterAnimation Animation => field ??= Get<SideCoopCounterAnimation>()!;

    /// Takes the number of tokens. An increase is counted up as tokens land, a decrease shows at once.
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
