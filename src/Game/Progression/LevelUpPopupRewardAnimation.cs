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
        foreach (var (i, item) in LevelUpRewardItems.Index())
            sequence.Insert(i * BadgeAnimationSeparation, item.ItemRewardAnimation.PopRewardSequence()).Insert(i * BadgeAnimationSeparation, item.ItemRewardAnimation.PopBadge());
        return sequence;
    }
}
