using Stage;

namespace Benchmarks;

/// A frame with 5,000 components that have nothing to do, compared with 5,000 empty virtual calls.
public sealed class IdleComponents : IMeasure
{
    const int Count = 5000;

    /// Several component types, so that the JIT compiler can't inline the empty calls on one side only.
    static readonly Func<SceneObject, Component>[] kinds =
    [
        static on => on.Add<Idle<byte>>(), static on => on.Add<Idle<short>>(), static on => on.Add<Idle<int>>(), static on => on.Add<Idle<long>>(),
        static on => on.Add<Idle<float>>(),
    ];

    public string Name => "components";
    public double Limit => 1.5;

    public double Ratio()
    {
        var idle = new Component[Count];
        for (int i = 0; i < Count; i++) idle[i] = kinds[i % kinds.Length](new("idle"));
        return SideBySide.Ratio(static () => Loop.Step(), () =>
        {
            foreach (var component in idle) component.OnUpdate();
        });
    }

    sealed class Idle<T> : Component
    {
        public override void OnUpdate() { }
    }
}
