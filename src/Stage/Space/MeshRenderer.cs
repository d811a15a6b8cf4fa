namespace Stage;

public enum ShadowCasting { On, Off, Only }

/// Shows a mesh where its object stands.
public class MeshRenderer : Component
{
    internal static List<MeshRenderer> Active => Cast.Current.Renderers;

    Material[] shared = [];
    bool ownsMaterials;

    [KeptInCopies] public Mesh? Mesh { get; set; }

    [KeptInCopies] public ShadowCasting Shadows { get; set; }

    /// One for each part of the mesh; the last serves the parts that have none. Changing one changes everything that shares it.
    [KeptInCopies]
    public Material[] SharedMaterials
    {
        get => shared;
        set => (shared, ownsMaterials) = (value, false);
    }

    public Material? SharedMaterial
    {
        get => shared.Length > 0 ? shared[0] : null;
        set => SharedMaterials = value is null ? [] : [value];
    }

    /// This renderer's own copies, made when they are first asked for.
    public Material[] Materials
    {
        get
        {
            if (!ownsMaterials) (shared, ownsMaterials) = ([.. shared.Select(static one => one.Copy())], true);
            return shared;
        }
        set => (shared, ownsMaterials) = (value, true);
    }

    public Material? Material => Materials.Length > 0 ? Materials[0] : null;

    /// In the world.
    public virtual Bounds Bounds => Mesh?.Bounds.Transform(Object.ToWorld) ?? Bounds.Empty;

    /// The outermost object, from this one upwards, that has an idle animation.
    internal SceneObject? IdleRoot { get; private set; }

    public override void OnEnable()
    {
        Active.Add(this);
        IdleRoot = null;
        for (var above = Object; above is not null; above = above.Parent)
            if (above.Get<IIdleMotion>() is not null) IdleRoot = above;
    }

    public override void OnDisable() => Active.Remove(this);

    internal Material MaterialOf(int part) => shared.Length == 0 ? plain : shared[Math.Min(part, shared.Length - 1)];

    static readonly Material plain = new("plain");
}
