using Tollmere.Transactions;

namespace Hollyrest;

/// Card of one reward, with the animation for receiving it.
public class CoopRewardItemLayout : Layout
{
    readonly RewardPicture image = null!;
    readonly Label label = null!;
    readonly ItemRewardBadge itemRewardBadge = null!;

    LineItem lineItem;

    public bool IsItemReward => lineItem.IsItem();

    public override void SetData(object? data)
    {
        base.SetData(data);
        itemRewardBadge.SetActive(false);
        if (data is not LineItem reward) return;
        lineItem = reward;
        image.SetData(reward);
        label.Text = TextFormat.GetCoopRewardLabelText(reward);
    }

    /// Plays the animation of a reward that is already in the inventory. Seed pack boxes are opened instead, and the player is asked where to plant trees.
    public Task AnimateReward()
    {
        if (lineItem.IsCoinsOrDiamonds())
            EffectsLayerController.Controller?.PlayMissingCurrency(lineItem, image.Object.Position);
        else if (lineItem.IsItem())
        {
            itemRewardBadge.SetActive(true);
            itemRewardBadge.SetData(lineItem);
            itemRewardBadge.Object.LocalScale = default;
            itemRewardBadge.ScaleTo(1, 0.5).Ease(Ease.OutBack);
        }
        else if (lineItem.IsTitle()) EventManager.Invoke(AudioEvent.OnGainTitle);
        else return RewardOpener.Open([lineItem]);
        return Task.CompletedTask;
    }

    public override void Clear()
    {
        base.Clear();
        image.Clear();
        itemRewardBadge.SetActive(false);
    }
}
