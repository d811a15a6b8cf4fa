namespace Hollyrest;

/// What a new level brings pops up out of a burst of sparkles, and one thing after the other gets its check mark.
public class LevelUpPopupRewardAnimation : Component
{
    readonly Particles particles = null!;

    public List<LevelUpRewardItem> LevelUpRewardItems { get; } = [];

    /// Seconds between two check marks.
    public double BadgeAnimationSeparation { get; set; } = 0.2;

    /// As long as they are to come.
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
