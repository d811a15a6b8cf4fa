namespace Hollyrest;

/// What a new level brings pops up, one thing after the other, out of a burst of sparkles.
public class LevelUpPopupRewardAnimation : Component
{
    readonly Particles particles = null!;

    public List<LevelUpRewardItem> LevelUpRewardItems { get; } = [];

    /// Seconds between two things.
    public double BadgeAnimationSeparation { get; set; } = 0.2;

    /// Small and pale, as long as they are to come.
    public void Set()
    {
        foreach (var item in LevelUpRewardItems) item.ItemRewardAnimation.Set();
    }

    public Sequence Play()
    {
        var sequence = new Sequence();
        if (LevelUpRewardItems.Count > 0) sequence.Insert(0, particles.Play);
        for (int i = 0; i < LevelUpRewardItems.Count; i++)
        {
            double at = i * BadgeAnimationSeparation;
            var reward = LevelUpRewardItems[i].ItemRewardAnimation;
            sequence.Insert(at, reward.PopRewardSequence()).Insert(at, reward.PopBadge());
        }
        return sequence;
    }
}
