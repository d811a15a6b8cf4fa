using System.Numerics;
using Tollmere.Transactions;

namespace Hollyrest;

/// Lists the rewards of a letter, one per row.
public class MailRewardsLayout : Layout<MailRewardsLayout.LayoutData>
{
    public sealed record LayoutData(string[] Titles, List<LineItem> Rewards);

    /// Delay between the animations of two rewards.
    public const float RewardDelay = 0.1f;

    readonly List<Label> titleLabels = [];
    readonly Column rows = null!;
    readonly Layout row = null!;

    protected override void Take(LayoutData shown)
    {
        ShowTitles(shown);
        CreateUtils.Fill(rows, row, shown.Rewards);
    }

    void ShowTitles(LayoutData data)
    {
        for (int i = 0; i < titleLabels.Count; i++)
        {
            titleLabels[i].Text = data.Titles.ElementAtOrDefault(i) ?? "";
            titleLabels[i].SetActive(titleLabels[i].Text.Length > 0);
        }
    }

    /// Called on the template, which has titles but no rows: their height is added.
    public override Vector2 GetSize(Vector2 container, object? data)
    {
        if (data is not LayoutData { Rewards.Count: var count } given) return GetSize();
        ShowTitles(given);
        return new(container.X, Get<Column>()!.HeightFor(container.X) + count * (row.GetSize().Y + rows.Spacing) - rows.Spacing);
    }

    public override void Clear()
    {
        base.Clear();
        foreach (var item in rows.Object.AllBelow<MailRewardItem>()) item.Clear();
    }
}
