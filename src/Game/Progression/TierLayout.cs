using System.Numerics;

namespace Hollyrest;

/// Row of a level with small pictures of its rewards. A tap unfolds them into a grid.
public class TierLayout : Layout
{
    const int MaxRewardsDisplayed = 5, RewardsInALine = 3;
    const float AnimDuration = 0.4f;

    readonly Ring levelRing = null!;
    readonly Label levelLabel = null!, unlockLabel = null!;
    readonly Icon arrow = null!;
    readonly SceneObject doneMark = null!;
    readonly Rectangle container = null!;
    readonly TierItemLayout itemLayout = null!;
    readonly OnTierAnimatingListener tierListener = null!;

    /// Places of the rewards: a row while folded, a grid while unfolded.
    readonly List<Rectangle> row = [], grid = [];

    readonly List<TierItemLayout> itemLayouts = [];

    LevelRowState? tier;
    Sequence? folding;

    public float FoldedHeight { get; set; } = 128;

    /// Extra height for each line of unfolded rewards, in canvas units.
    public float LineHeight { get; set; } = 196;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref tier)) return;
        TweenUtils.SafeKill(folding);
        SetLocked();
        SetRewards();
        (arrow.Object.LocalAngles, arrow.Object.ActiveSelf) = (AnglesOfArrow, tier.Level.Rewards.Count > 0);
    }

    void SetLocked()
    {
        levelLabel.Text = $"{tier!.Level.Level}";
        levelRing.FillAmount = tier.Progress;
        doneMark.ActiveSelf = !tier.IsLocked;
        unlockLabel.Text = tier.IsLocked
            ? TextFormat.GetProgressionTierLocked(tier.Level.RequiredExp, GameConstants.RichTextTags.ExpIconProgressionTier)
            : StringConstants.Unlocked;
        levelLabel.Color = unlockLabel.Color = Styles.Get<Color>(tier.IsLocked ? "quiet" : "ink");
    }

    void SetRewards()
    {
        var rewards = tier!.Level.Rewards;
        while (itemLayouts.Count < Math.Min(MaxRewardsDisplayed, rewards.Count)) itemLayouts.Add(CreateUtils.AddChild(container, itemLayout));
        for (int i = 0; i < itemLayouts.Count; i++)
        {
            itemLayouts[i].SetActive(i < rewards.Count);
            if (i >= rewards.Count) continue;
            itemLayouts[i].SetData(rewards[i]);
            itemLayouts[i].SetLocked(tier.IsLocked);
            itemLayouts[i].Set(Slot(i), tier.IsOpen);
        }
    }

    /// Folded rewards are aligned to the right, beside the arrow.
    Rectangle Slot(int i) => tier!.IsOpen ? grid[i] : row[i + Math.Max(0, MaxRewardsDisplayed - tier.Level.Rewards.Count)];
    Vector3 AnglesOfArrow => new(0, 0, tier!.IsOpen ? 180 : 0);

    public override Vector2 GetSize(Vector2 container, object? data) =>
        data is LevelRowState one ? base.GetSize(container, data) with { Y = HeightOf(one) } : base.GetSize(container, data);

    float HeightOf(LevelRowState one) =>
        one.IsOpen
            ? FoldedHeight + LineHeight * ((Math.Min(MaxRewardsDisplayed, one.Level.Rewards.Count) + RewardsInALine - 1) / RewardsInALine)
            : FoldedHeight;

    public void OnPressed()
    {
        EventManager.Invoke(InputEvent.OnButtonPressed, this);
        if (tier is null || tierListener.IsAnimating || tier.Level.Rewards.Count == 0 || Object.Above<Container>() is not { } list) return;
        tier.IsOpen = !tier.IsOpen;
        EventManager.Invoke(UIEvent.OnTierAnimating, true);
        folding = new Sequence()
            .Insert(0, list.AnimateRectSize(Index, HeightOf(tier), AnimDuration, Ease.OutCubic))
            .Insert(0, arrow.Object.RotateLocalTo(AnglesOfArrow, AnimDuration))
            .OnKill(static () => EventManager.Invoke(UIEvent.OnTierAnimating, false));
        for (int i = 0; i < Math.Min(itemLayouts.Count, tier.Level.Rewards.Count); i++)
            folding.Insert(0, itemLayouts[i].MoveTo(Slot(i), tier.IsOpen, AnimDuration));
    }

    public override void Clear()
    {
        base.Clear();
        TweenUtils.SafeKill(folding);
        itemLayouts.ForEach(static item => item.Clear());
    }
}
