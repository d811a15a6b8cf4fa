using System.Collections;

namespace Stage;

/// A behaviour on a scene object: views, managers, spawners and widgets are all components.
/// It hears of its life in this order: created, enabled, started, updated, updated late, disabled, destroyed.
/// Enabling may repeat. One that comes while a frame is under way is started before that frame is drawn, and updated from the next one on.
/// A component of a template hears nothing until the template is copied.
public abstract class Component : IPlaced
{
    bool enabled = true;
    internal Wakefulness State;
    internal bool HasStarted;

    /// What a template set on the component.
    internal IReadOnlyList<Trait> Traits = [];

    /// The object that carries this component; it stays readable after both are destroyed.
    public SceneObject Object { get; internal set; } = null!;

    public string Name => Object.Name;

    /// The object's rectangle on the canvas. Only objects that stand on a canvas have one.
    public Rectangle Rectangle => Object.Rectangle ?? throw new InvalidOperationException($"\"{Object.Path}\" has no rectangle: it doesn't stand on a canvas.");

    public bool IsDestroyed { get; internal set; }

    /// Raised after OnDestroy, for what others have to undo then.
    public event Action? Destroyed;

    internal void TellDestroyed() => Destroyed?.Invoke();

    /// The component's own switch. It also sleeps while its object, or one above it, is inactive.
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            Object?.Wake(this);
        }
    }

    public bool IsActiveAndEnabled => State == Wakefulness.Awake;

    public virtual void OnCreate() { }
    public virtual void OnEnable() { }
    public virtual void OnStart() { }
    public virtual void OnUpdate() { }
    public virtual void OnLateUpdate() { }
    public virtual void OnDisable() { }
    public virtual void OnDestroy() { }

    public T? Get<T>() where T : class => Object.Get<T>();
    public T Add<T>() where T : Component, new() => Object.Add<T>();

    /// Runs a routine that the frame loop steps until it ends, the component is destroyed or its object goes inactive.
    public Routine Run(IEnumerator steps) => Routines.Start(steps, this);

    public void StopRoutines() => Routines.StopAll(this);

    public void Destroy()
    {
        if (!IsDestroyed) Object.Remove(this);
    }

    public override string ToString() => $"{GetType().Name} on \"{Object?.Path}\"";
}

enum Wakefulness : byte { Unborn, Asleep, Awake }

public static class Existence
{
    /// Whether the reference is set and what it names has not been destroyed.
    public static bool Exists([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this Component? component) => component is { IsDestroyed: false };

    /// <inheritdoc cref="Exists(Component?)"/>
    public static bool Exists([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this SceneObject? item) => item is { IsDestroyed: false };

    /// The reference itself, or null once it was destroyed: `panel.OrNull()?.Close()`.
    public static T? OrNull<T>(this T? component) where T : Component => component is { IsDestroyed: false } ? component : null;

    /// <inheritdoc cref="OrNull{T}(T?)"/>
    public static SceneObject? OrNull(this SceneObject? item) => item is { IsDestroyed: false } ? item : null;
}
