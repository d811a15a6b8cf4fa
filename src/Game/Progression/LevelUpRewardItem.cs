using Tollmere.Transactions;

namespace Hollyrest;

/// A reward with its picture and text, for a new level and for letters.
public class LevelUpRewardItem : Layout<LineItem>
{
    readonly RewardPicture picture = null!;
    readonly Label label = null!;

    public ItemRewardAnimation ItemRewardAnimation => field ??= Get<ItemRewardAnimation>()!;

    protected override void Take(LineItem reward)
    {
        picture.SetData(reward);
        label.Text = ToText(reward);
    }

    protected virtual string ToText(LineItem reward) =>
        reward.IsCurrency() ? TextFormat.ToCurrencyLabelWithName(reward) : TextFormat.GetCoopRewardLabelText(reward);

    /// Only items have details to open.
    public void OnPressed()
    {
        if (Shown.IsItem() && GlobalData.GameData?.Items.GetLocalized(Shown.id) is { } item) CanvasManager.Instance?.OpenPopup<ItemDetailsPopup>(item);
    }

    public override void Clear()
    {
        base.Clear();
        picture.Clear();
    }
}
