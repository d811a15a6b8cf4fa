using System.Numerics;

namespace Hollyrest;

/// Sprinkles sparkles around other elements, such as coins in flight.
public class RemoteParticleEmitter : Component
{
    readonly Particles particleSystem = null!;
    readonly List<SceneObject> emitterTransformList = [];

    double durationTimerStart, rollTimerStart;
    float duration;

    /// Probability (0 to 1) that a roll emits particles, over normalised time (0 to 1).
    public Curve SpawnChanceOverDuration { get; set; } = Curve.Parse("0 1, 1 1");

    /// Seconds between two rolls.
    public float SpawnRollInterval { get; set; } = 0.05f;
    public int EmitCount { get; set; } = 1;

    // In canvas units, to either side.
    public float EmissionRadius { get; set; } = 20;
    public float MaxVelocity { get; set; } = 60;

    public float StartSizeMin { get; set; } = 8;
    public float StartSizeMax { get; set; } = 20;

    /// Larger elements have larger sparkles.
    public bool ScaleStartSize { get; set; }

    /// Adds an element for the next Play. An element that is added twice emits twice as many particles.
    public void AddEmitterTransform(SceneObject element) => emitterTransformList.Add(element);

    public void Play(float seconds)
    {
        duration = seconds;
        durationTimerStart = rollTimerStart = Loop.Now;
    }

    public void Stop()
    {
        duration = 0;
        emitterTransformList.Clear();
    }

    public override void OnUpdate()
    {
        if (duration == 0) return;
        double played = Loop.Now - durationTimerStart;
        if (played >= duration) { Stop(); return; }
        if (Loop.Now - rollTimerStart < SpawnRollInterval) return;
        rollTimerStart = Loop.Now;
        foreach (var element in emitterTransformList) Roll(element, (float)(played / duration), SpawnChanceOverDuration);
    }

    /// Builds an emission around one element that can be inserted into the element's own sequence.
    public Sequence EmissionSequence(SceneObject element, float sequenceDuration, Curve? emissionCurve = null)
    {
        var emission = new Sequence();
        int rolls = SpawnRollInterval > 0 ? (int)(sequenceDuration / SpawnRollInterval) : 0;
        for (int i = 0; i < rolls; i++)
        {
            float time = i * SpawnRollInterval;
            emission.Insert(time, () => Roll(element, time / sequenceDuration, emissionCurve ?? SpawnChanceOverDuration));
        }
        return emission;
    }

    void Roll(SceneObject element, float time, Curve chance)
    {
        if (!element.Exists() || Random.Shared.NextSingle() >= chance.At(time)) return;
        float scale = particleSystem.Object.WorldScale.Y;
        for (int i = 0; i < EmitCount; i++)
            particleSystem.Emit(
                element.Position.AsVector2() + GetRandomVector() * EmissionRadius * scale,
                float.Lerp(StartSizeMin, StartSizeMax, Random.Shared.NextSingle()) * (ScaleStartSize ? element.LocalScale.X : 1),
                GetRandomVector() * MaxVelocity);
    }

    static Vector2 GetRandomVector() => new(Random.Shared.NextSingle() * 2 - 1, Random.Shared.NextSingle() * 2 - 1);
}
