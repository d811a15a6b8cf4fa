using System.Numerics;
using Stage;

namespace Benchmarks;

/// 1,000 objects moved by tweens, compared with as many components that each move their object.
public sealed class RunningTweens : IMeasure
{
    const int Count = 1000;
    const float Seconds = 1000, Frame = 1 / 60f;

    static readonly Vector3 end = new(10, 20, 30);

    public string Name => "tweens";

    /// Memory layout makes either side up to twice as slow from one process to the next: the ratio varies from 0.8 to 2.6 for the same code.
    public double Limit => 3;

    public double Ratio()
    {
        // Inactive, so that only this measure calls the movers.
        var cards = new SceneObject("cards") { ActiveSelf = false };
        for (int i = 0; i < Count; i++) new SceneObject("card", cards).MoveTo(end, Seconds).Repeat();
        var movers = Enumerable.Range(0, Count).Select(_ => new SceneObject("card", cards).Add<Mover>()).ToArray();
        return SideBySide.Ratio(() => Loop.Step(Frame), () =>
        {
            foreach (Component mover in movers) mover.OnUpdate();
        });
    }

    sealed class Mover : Component
    {
        float time;

        public override void OnUpdate()
        {
            time = (time + Frame) % Seconds;
            float left = 1 - time / Seconds;
            Object.Position = end * (1 - left * left);
        }
    }
}
