namespace Hollyrest;

/// Registry of the screen elements that effects can raise above the dimmed screen by name, and of those that are raised.
public class EffectsLayerContentRaiserController : Component
{
    readonly Dictionary<string, EffectsLayerContentRaiserTarget> activeTargets = [];
    readonly List<EffectsLayerContentRaiserTarget> raisedTargets = [];

    public static EffectsLayerContentRaiserController? Controller =>
        CanvasManager.Instance?.Layers.OrNull()?.Effects.Get<EffectsLayerContentRaiserController>();

    /// Registers a target under its name, in place of an earlier one with the same name.
    public void RegisterTarget(EffectsLayerContentRaiserTarget target)
    {
        if (activeTargets.TryGetValue(target.Target, out var older) && older != target) older.Unraise();
        activeTargets[target.Target] = target;
    }

    public void UnregisterTarget(EffectsLayerContentRaiserTarget target)
    {
        foreach (var (name, one) in activeTargets)
            if (one == target) activeTargets.Remove(name);
    }

    public bool TargetExists(string name) => activeTargets.GetValueOrDefault(name).Exists();

    public EffectsLayerContentRaiserTarget? FindTarget(string name)
    {
        var target = activeTargets.GetValueOrDefault(name).OrNull();
        if (target is null) Log.LogError("Unable to find EffectsLayerContentRaiserTarget " + name, Log.Channel.Release);
        return target;
    }

    /// Does nothing if no target with this name is registered.
    public void RaiseTarget(string name)
    {
        if (activeTargets.GetValueOrDefault(name).OrNull() is not { } target) return;
        target.Raise();
        raisedTargets.Add(target);
    }

    /// <inheritdoc cref="RaiseTarget"/>
    public void UnraiseTarget(string name)
    {
        if (activeTargets.GetValueOrDefault(name).OrNull() is not { } target) return;
        target.Unraise();
        raisedTargets.Remove(target);
    }

    public void RaiseAll()
    {
        foreach (string name in activeTargets.Keys) RaiseTarget(name);
    }

    public void UnraiseAll()
    {
        foreach (var target in raisedTargets) target.Unraise();
        raisedTargets.Clear();
    }
}
