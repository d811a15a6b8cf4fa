using System.Collections;

namespace Stage;

/// Base class of all behaviour on scene objects, such as views, managers and widgets. Its methods are called in the order OnCreate, OnEnable, OnStart,
/// OnUpdate, OnLateUpdate, OnDisable, OnDestroy; enabling and disabling may repeat. A component that is added while others are updated gets OnStart before that
/// frame is drawn, and OnUpdate from the next frame on. In a template none of them is called until the template is copied.
public abstract class Component : IHasSceneObject
{
    bool enabled = true;
    internal LifecycleState State;
    internal bool HasStarted;

    /// Members that the template set; copies take over their values.
    internal IReadOnlyList<Trait> Traits = [];

    /// The object that carries this component; it stays readable after both are destroyed.
    public SceneObject Object { get; internal set; } = null!;

    public string Name => Object.Name;

    /// The object's rectangle on the canvas. Only objects that stand on a canvas have one.
    public Rectangle Rectangle => Object.Rectangle ?? throw new InvalidOperationException($"\"{Object.Path}\" has no rectangle: it doesn't stand on a canvas.");

    public bool IsDestroyed { get; internal set; }

    /// Raised after OnDestroy, so that others can clean up.
    public event Action? Destroyed;

    internal void RaiseDestroyed() => Destroyed?.Invoke();

    /// The component's own switch. A component is also inactive while its object, or one above it, is inactive.
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            Object?.UpdateEnabledState(this);
        }
    }

    public bool IsActiveAndEnabled => State == LifecycleState.Enabled;

    public virtual void OnCreate() { }
    public virtual void OnEnable() { }
    public virtual void OnStart() { }
    public virtual void OnUpdate() { }
    public virtual void OnLateUpdate() { }
    public virtual void OnDisable() { }
    public virtual void OnDestroy() { }

    public T? Get<T>() where T : class => Object.Get<T>();
    public T Add<T>() where T : Component, new() => Object.Add<T>();

    /// Runs a coroutine until it ends, the component is destroyed or its object becomes inactive.
    public Routine Run(IEnumerator steps) => Routines.Start(steps, this);

    public void StopRoutines() => Routines.StopAll(this);

    public void Destroy()
    {
        if (!IsDestroyed) Object.Remove(this);
    }

    public override string ToString() => $"{GetType().Name} on \"{Object?.Path}\"";
}

enum LifecycleState : byte { NotCreated, Disabled, Enabled }

public static class Existence
{
    /// Whether the reference is neither null nor destroyed.
    public static bool Exists([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this Component? component) => component is { IsDestroyed: false };

    /// <inheritdoc cref="Exists(Component?)"/>
    public static bool Exists([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this SceneObject? item) => item is { IsDestroyed: false };

    /// The reference itself, or null once it was destroyed: `panel.OrNull()?.Close()`.
    public static T? OrNull<T>(this T? component) where T : Component => component is { IsDestroyed: false } ? component : null;

    /// <inheritdoc cref="OrNull{T}(T?)"/>
    public static SceneObject? OrNull(this SceneObject? item) => item is { IsDestroyed: false } ? item : null;
}
