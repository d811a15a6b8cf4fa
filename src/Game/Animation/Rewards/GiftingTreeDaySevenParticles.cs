using System.Numerics;

namespace Hollyrest;

/// The fireworks over the gift of the seventh day.
public class GiftingTreeDaySevenParticles : Component
{
    const float BurstDelay = 0.5f, FireworksDelay = 0.5f;

    /// Root of the fireworks, which is moved to the reward.
    readonly SceneObject areaRT = null!;

    readonly Particles particleSystem = null!;

    readonly List<Rectangle> sourcePositions = [];

    readonly Particles initialBurstParticleSystem = null!, giftingTreeBurst = null!;

    /// Seconds over which the bursts of the fireworks are spread.
    public float Duration { get; set; } = 2;
    public int ParticlesPerBurst { get; set; } = 24;

    public Sequence FireworkSequence(Vector3 rewardItemPosition)
    {
        var fireworks = new Sequence()
            .Append(() => areaRT.Position = rewardItemPosition)
            .AppendWait(BurstDelay)
            .Append(initialBurstParticleSystem.Play);
        float time = BurstDelay + FireworksDelay;
        foreach (var spot in Enumerable.Shuffle(sourcePositions))
        {
            fireworks.Insert(time, () => particleSystem.Emit(ParticlesPerBurst, spot.Object.Position.AsVector2()));
            time += Duration / sourcePositions.Count;
        }
        return fireworks;
    }

    public Sequence GiftingTreeBurstSequence(Vector3 sourcePosition) => new Sequence().Append(() =>
    {
        giftingTreeBurst.Object.Position = sourcePosition;
        giftingTreeBurst.Play();
    });
}
