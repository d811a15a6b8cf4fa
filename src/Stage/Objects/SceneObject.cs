using System.Numerics;

namespace Stage;

/// A named node of the scene: it has a place, a parent, children, an active flag, a layer and components.
public sealed class SceneObject : IHasSceneObject
{
    readonly List<SceneObject> children = [];
    readonly List<Component> components = [];

    SceneObject? parent;
    bool active = true;
    bool isTemplate;
    Vector3 position;
    Quaternion rotation = Quaternion.Identity;
    Vector3 scale = Vector3.One;
    Matrix4x4 toWorld;
    bool isWorldMatrixValid;

    public SceneObject(string name = "", SceneObject? parent = null) : this(name, parent, flat: parent?.Rectangle is not null, isTemplate: false) { }

    SceneObject(string name, SceneObject? parent, bool flat, bool isTemplate)
    {
        Name = name;
        this.isTemplate = isTemplate || parent is { isTemplate: true };
        if (flat) Rectangle = new(this);
        if (parent is not null) Attach(parent, parent.children.Count);
        else if (!this.isTemplate) Scene.Add(this);
    }

    /// Creates an object with a rectangle, for a canvas, even if it has no parent there yet.
    public static SceneObject Flat(string name = "", SceneObject? parent = null) => new(name, parent, flat: true, isTemplate: false);

    /// Creates an object of a template: it can be measured and copied, but lifecycle methods such as OnCreate are never called on its components.
    public static SceneObject Template(string name, bool flat, SceneObject? parent = null) => new(name, parent, flat, isTemplate: true);

    SceneObject IHasSceneObject.Object => this;

    public string Name { get; set; }

    /// A number below 32 that cameras, lights and rays choose objects by.
    public int Layer { get; set; }

    public SceneObject? Parent => parent;
    /// In drawing order. A destroyed child stays among them until the frame ends.
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;

    /// Set when the object stands on a canvas.
    public Rectangle? Rectangle { get; }

    public bool IsTemplate => isTemplate;
    public bool IsDestroyed { get; private set; }

    /// A persistent root stays when the scene is cleared.
    public bool Persistent { get; set; }

    public string Path => parent is null ? Name : $"{parent.Path}/{Name}";

    /// The object's own switch; IsActive also asks the ones above it.
    public bool ActiveSelf
    {
        get => active;
        set
        {
            if (active == value) return;
            active = value;
            InvalidateLayout();
            UpdateActiveState();
        }
    }

    public bool IsActive => active && !IsDestroyed && (parent is null || parent.IsActive);

    public int SiblingIndex
    {
        get => parent?.children.IndexOf(this) ?? Scene.IndexOf(this);
        set
        {
            if (parent is null) { Scene.Move(this, value); return; }
            parent.children.Remove(this);
            parent.children.Insert(Math.Clamp(value, 0, parent.children.Count), this);
            InvalidateLayout();
        }
    }

    // ---- transform ----

    /// Measured from the parent's pivot.
    public Vector3 LocalPosition
    {
        get => Rectangle is null ? position : new(Rectangle.LocalPosition, position.Z);
        set
        {
            // The rectangle reports changes of x and y itself.
            if (Rectangle is not null) Rectangle.LocalPosition = new(value.X, value.Y);
            if (Rectangle is null ? position == value : position.Z == value.Z) return;
            position = value;
            InvalidateTransform();
        }
    }

    public Quaternion LocalRotation
    {
        get => rotation;
        set
        {
            if (rotation == value) return;
            rotation = value;
            InvalidateTransform();
        }
    }

    public Vector3 LocalScale
    {
        get => scale;
        set
        {
            if (scale == value) return;
            scale = value;
            InvalidateTransform();
        }
    }

    /// Local rotation in degrees about x, y and z.
    public Vector3 LocalAngles { get => Angles.From(rotation); set => LocalRotation = Angles.ToRotation(value); }

    public Vector3 Position
    {
        get => ToWorld.Translation;
        set => LocalPosition = parent is null ? value : Vector3.Transform(value, parent.FromWorld);
    }

    public Quaternion Rotation
    {
        get => parent is null ? rotation : Quaternion.Normalize(parent.Rotation * rotation);
        set => LocalRotation = parent is null ? value : Quaternion.Normalize(Quaternion.Inverse(parent.Rotation) * value);
    }

    public Vector3 WorldScale => parent is null ? scale : scale * parent.WorldScale;

    public Vector3 Forward => Vector3.Transform(-Vector3.UnitZ, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Matrix4x4 ToWorld
    {
        get
        {
            if (Rectangle is not null) Arrangement.RunLayoutPass();
            if (isWorldMatrixValid) return toWorld;
            var local = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation) * Matrix4x4.CreateTranslation(LocalPosition);
            toWorld = parent is null ? local : local * parent.ToWorld;
            isWorldMatrixValid = true;
            return toWorld;
        }
    }

    public Matrix4x4 FromWorld => Matrix4x4.Invert(ToWorld, out var inverse) ? inverse : Matrix4x4.Identity;

    /// Invalidates the cached positions of this object and everything below it, and redraws the canvas.
    internal void InvalidateTransform()
    {
        Changed();
        InvalidateWorldMatrix();
    }

    void InvalidateWorldMatrix()
    {
        // If this position is invalid already, so are all those below.
        if (!isWorldMatrixValid && Rectangle is not { IsMeasured: true }) return;
        isWorldMatrixValid = false;
        Rectangle?.Forget();
        foreach (var child in children) child.InvalidateWorldMatrix();
    }

    /// Tells the canvas above that what it shows is out of date.
    internal void Changed()
    {
        if (Rectangle is not null) Canvas.Touch(this);
    }

    /// Tells rows, columns and grids above that they have something else to arrange.
    void InvalidateLayout()
    {
        Changed();
        if (Rectangle is not null) Arrangement.Changed(Rectangle);
    }

    // ---- tree ----

    /// Moves the object under another one, as the last child; null makes it a root.
    public void SetParent(SceneObject? to, bool keepWorldPlace = false)
    {
        if (to == parent) return;
        if (Holds(to)) throw new InvalidOperationException($"\"{Path}\" can't stand under \"{to!.Path}\", which stands under it.");
        var (place, turn, size) = keepWorldPlace ? (Position, Rotation, WorldScale) : default;
        InvalidateLayout();
        Detach();
        if (to is null) Scene.Add(this);
        else Attach(to, to.children.Count);
        if (keepWorldPlace)
        {
            LocalScale = to is null ? size : size / Vector3.Max(to.WorldScale, new(1e-12f));
            Rotation = turn;
            Position = place;
        }
        InvalidateTransform();
        UpdateActiveState();
    }

    void Attach(SceneObject to, int index)
    {
        parent = to;
        to.children.Insert(index, this);
        InvalidateTransform();
        InvalidateLayout();
    }

    void Detach()
    {
        if (parent is null) Scene.Remove(this);
        else parent.children.Remove(this);
        parent = null;
    }

    /// Whether the other object is this one or stands below it.
    public bool Holds(SceneObject? other)
    {
        for (; other is not null; other = other.parent)
            if (other == this) return true;
        return false;
    }

    /// Finds an object below by its name, or by a path of names separated by slashes. Direct children are searched first.
    public SceneObject? Find(string name)
    {
        if (name.IndexOf('/') is var slash and > 0)
            return children.Find(child => child.Name == name[..slash] && !child.IsDestroyed)?.Find(name[(slash + 1)..]);
        return children.Find(child => child.Name == name && !child.IsDestroyed)
            ?? children.Select(child => child.Find(name)).FirstOrDefault(found => found is not null);
    }

    // ---- components ----

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T wanted) return wanted;
        return null;
    }

    /// The first on this object or below it, an object before its children.
    public T? Below<T>(bool inactive = false) where T : class => AllBelow<T>(inactive).FirstOrDefault();

    /// All on this object and below it, an object before its children. Inactive objects are passed over unless asked for.
    public IEnumerable<T> AllBelow<T>(bool inactive = false) where T : class
    {
        if (IsDestroyed || (!inactive && !active)) yield break;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is T wanted) yield return wanted;
        for (int i = 0; i < children.Count; i++)
            foreach (var wanted in children[i].AllBelow<T>(inactive)) yield return wanted;
    }

    /// The nearest on this object or above it.
    public T? Above<T>() where T : class => Get<T>() ?? parent?.Above<T>();

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    public Component Add(Component component)
    {
        AttachComponent(component);
        InvalidateLayout();
        if (!isTemplate)
        {
            CallOnCreate(component);
            UpdateEnabledState(component);
        }
        return component;
    }

    /// Attaches a component without calling any of its methods.
    internal void AttachComponent(Component component)
    {
        component.Object = this;
        components.Add(component);
    }

    internal void Remove(Component component)
    {
        DisableComponent(component);
        components.Remove(component);
        FinishDestroy(component);
        InvalidateLayout();
    }

    // ---- lifecycle ----

    /// Creates a live copy of the whole tree under the given parent. Components keep the values that templates set and their [KeptInCopies] properties.
    public SceneObject Copy(SceneObject? under = null) => Copier.Copy(this, under);

    /// The same object without its components and children.
    internal SceneObject CopyShallow(SceneObject? under)
    {
        var copy = new SceneObject(Name, under, Rectangle is not null, isTemplate: false)
        {
            Layer = Layer, active = active, position = position, rotation = rotation, scale = scale,
        };
        if (Rectangle is not null) Rectangle.CopyTo(copy.Rectangle!);
        return copy;
    }

    /// Destroys the object at the end of the frame. Searches skip it at once.
    public void Destroy()
    {
        if (IsDestroyed) return;
        DisableTree();
        InvalidateLayout();
        MarkDestroyed();
        Scene.DestroyAtEndOfFrame(this);
    }

    public void DestroyNow()
    {
        if (!IsDestroyed)
        {
            DisableTree();
            InvalidateLayout();
            MarkDestroyed();
        }
        FinishDestroy();
    }

    void MarkDestroyed()
    {
        IsDestroyed = true;
        foreach (var component in components) component.IsDestroyed = true;
        foreach (var child in children) child.MarkDestroyed();
    }

    internal void FinishDestroy()
    {
        // Children that were added after the object had been destroyed are destroyed as well.
        IsDestroyed = true;
        foreach (var child in children.ToArray()) child.FinishDestroy();
        foreach (var component in components.ToArray()) FinishDestroy(component);
        components.Clear();
        Detach();
    }

    void FinishDestroy(Component component)
    {
        component.IsDestroyed = true;
        if (component.State == LifecycleState.NotCreated) return;
        component.State = LifecycleState.NotCreated;
        Routines.StopAll(component);
        Guard.Call(component, static c => c.OnDestroy());
        Guard.Call(component, static c => c.RaiseDestroyed());
    }

    void CallOnCreate(Component component)
    {
        if (component.State != LifecycleState.NotCreated) return;
        component.State = LifecycleState.Disabled;
        Guard.Call(component, static c => c.OnCreate());
    }

    /// Wakes a fresh copy: first every component is created, then those that are active are enabled.
    internal void Animate()
    {
        CallOnCreateInTree();
        UpdateActiveState();
    }

    void CallOnCreateInTree()
    {
        for (int i = 0; i < components.Count; i++) CallOnCreate(components[i]);
        for (int i = 0; i < children.Count; i++) children[i].CallOnCreateInTree();
    }

    /// Enables or disables what the active flags ask for, here and below.
    void UpdateActiveState()
    {
        if (isTemplate || IsDestroyed) return;
        if (IsActive) EnableTree();
        else DisableTree();
    }

    void EnableTree()
    {
        if (!active) return;
        for (int i = 0; i < components.Count; i++) UpdateEnabledState(components[i]);
        for (int i = 0; i < children.Count; i++) children[i].EnableTree();
    }

    void DisableTree()
    {
        for (int i = 0; i < components.Count; i++)
        {
            DisableComponent(components[i]);
            Routines.StopAll(components[i]);
        }
        for (int i = 0; i < children.Count; i++) children[i].DisableTree();
    }

    /// Enables or disables one component, according to its own switch and its object's.
    internal void UpdateEnabledState(Component component)
    {
        if (component.State == LifecycleState.NotCreated) return;
        if (!component.Enabled || !IsActive) { DisableComponent(component); return; }
        if (component.State == LifecycleState.Enabled) return;
        component.State = LifecycleState.Enabled;
        Changed();
        Guard.Call(component, static c => c.OnEnable());
        if (component.State == LifecycleState.Enabled) Loop.Enlist(component);
    }

    void DisableComponent(Component component)
    {
        if (component.State != LifecycleState.Enabled) return;
        component.State = LifecycleState.Disabled;
        Changed();
        Loop.Dismiss(component);
        Guard.Call(component, static c => c.OnDisable());
    }

    public override string ToString() => Path;
}
