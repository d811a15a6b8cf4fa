namespace Hollyrest;

/// Reveals the rewards of a new level: all pop up at once, and then get their check marks one after another.
public class LevelUpPopupRewardAnimation : Component
{
    readonly Particles particles = null!;

    public List<LevelUpRewardItem> LevelUpRewardItems { get; } = [];

    /// Seconds between two check marks.
    public double BadgeAnimationSeparation { get; set; } = 0.2;

    /// Shows all rewards as pending.
    public void Set()
    {
        foreach (var item in LevelUpRewardItems) item.ItemRewardAnimation.Set();
    }

    public Sequence Play()
    {
        var sequence = new Sequence().Insert(0, particles.Play);
        for (int i = 0; i < LevelUpRewardItems.Count; i++)
        {
            var reward = LevelUpRewardItems[i].ItemRewardAnimation;
            sequence.Insert(0, reward.PopRewardSequence()).Insert(i * BadgeAnimationSeparation, reward.PopBadge());
        }
        return sequence;
    }
}
