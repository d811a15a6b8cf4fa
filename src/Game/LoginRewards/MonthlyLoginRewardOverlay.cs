using Tollmere.Transactions;

namespace Hollyrest;

/// Shows the contents of the monthly present after it has been opened.
public class MonthlyLoginRewardOverlay : Layout
{
    const double StaggerSeconds = 0.12, FlyDelay = 1.2;

    /// Maximum scale of the contents in windows wider than a phone's.
    const float MaxScale = 1.8f;

    readonly Grid container = null!;
    readonly Layout itemLayout = null!, currencyLayout = null!, seedPackBoxLayout = null!;
    readonly Button genericButton = null!;

    /// Rewards that haven't flown to the purse yet.
    List<LineItem>? waiting;

    public override void SetData(object? data)
    {
        base.SetData(data);
        RectTransformUtilities.DestroyChildren(container.Rectangle);
        genericButton.SetActive(false);
    }

    public void Arrange(float window) => container.Object.LocalScale = new(Math.Clamp(window / Rectangle.Width, 1, MaxScale));

    /// Claims the monthly reward. Returns null if that failed.
    public async Task<List<LineItem>?> Claim()
    {
        try
        {
            if (Engine.Get<LoginRewardManager>() is { } manager && await manager.ClaimMonthly() is { Count: > 0 } rewards) return rewards;
            Log.LogError("Rewards from claim monthly is null");
        }
        catch (Exception exception) { Log.LogException(exception); }
        return null;
    }

    /// Shows the rewards one after the other, with equal items added up; then coins and diamonds fly to the purse.
    public void Show(List<LineItem> rewards)
    {
        var items = rewards.Where(LineItemUtils.IsItem).GroupBy(static one => one.id).Select(static same => same.First() with { c = same.Sum(static one => one.c) });
        List<LineItem> shown = [.. items, .. rewards.Where(LineItemUtils.IsCurrency), .. rewards.Where(LineItemUtils.IsSeedPackBox)];
        waiting = rewards;
        genericButton.SetActive(true);
        var sequence = new Sequence().With(this);
        container.Columns = shown.Count == 4 ? 2 : 3;
        foreach (var (i, reward) in shown.Index())
        {
            var (template, data) = reward.IsItem()
                ? (itemLayout, GlobalData.GameData?.Items.GetLocalized(reward.id))
                : (reward.IsSeedPackBox() ? seedPackBoxLayout : currencyLayout, (object?)reward);
            if (data is null) continue;
            var cell = CreateUtils.AddChild(container, template);
            cell.SetData(data);
            cell.Object.LocalScale = default;
            sequence.Insert(i * StaggerSeconds, cell.Object.ScaleTo(1, 0.4).Ease(Ease.OutBack));
            if (cell is not RewardItemInfoButton item) continue;
            item.HideOwnedCount();
            item.AddShowRewardAmountToSequence(sequence, reward, (float)(i * StaggerSeconds + 0.3));
        }
        sequence.Insert(FlyDelay, () =>
        {
            if (waiting is null) return;
            waiting = null;
            EffectsLayerController.Controller?.PlayCurrencyAnimation(rewards, container.Object.Position, () => _ = RewardOpener.Open(rewards));
        });
    }

    /// If the popup closes before the rewards have flown to the purse, they are handed over at once.
    public override void OnDisable()
    {
        if (waiting is not null && Engine.IsRunning) RewardOpener.PresentRewards(waiting);
        waiting = null;
    }

    public override void Clear()
    {
        base.Clear();
        RectTransformUtilities.DestroyChildren(container.Rectangle);
    }
}
