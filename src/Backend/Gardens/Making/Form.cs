using Stage;

namespace Hollyrest.Backend.Gardens;

/// Base class of procedural models. Equal parameters always give the same bytes.
abstract record Form
{
    /// Seed of the random details. Another seed gives another model of the same kind.
    public int Seed { get; init; } = 1;

    /// Space in which other items can stand on this one; null if there is none.
    public virtual Bounds? StackingSpace => null;

    /// Form for the item picture, if the model takes less room while it holds still.
    public virtual Form Posed => this;

    /// Adds all parts of the model to the bundle.
    public abstract void Put(BundleBuilder bundle);
}

/// Base class of forms that consist of a single mesh. Equal ones share it within a bundle.
abstract record MeshForm : Form
{
    /// Name of the scene object with the mesh.
    public virtual string Name => GetType().Name.ToLowerInvariant();

    public sealed override void Put(BundleBuilder bundle) => bundle.Add(this);

    public abstract void Shape(SubmeshBuilder parts, Random random);
}
