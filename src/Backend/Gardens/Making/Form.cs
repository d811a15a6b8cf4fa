using Stage;

namespace Hollyrest.Backend.Gardens;

/// What something looks like: a maker with its parameters. The same ones give the same thing, down to the byte.
abstract record Form
{
    /// Another number gives another one of the same kind.
    public int Seed { get; init; } = 1;

    /// Where other things can stand on it, if they can.
    public virtual Bounds? Shelf => null;

    /// As it holds still for its picture, if it needs less room for that.
    public virtual Form Posed => this;

    /// Puts everything that belongs to it where the plot stands.
    public abstract void Put(Plot plot);
}

/// A form that is a single mesh. Equal ones are made once, however many stand in a garden.
abstract record Solid : Form
{
    /// What its object is called.
    public virtual string Name => GetType().Name.ToLowerInvariant();

    public sealed override void Put(Plot plot) => plot.Add(this);

    public abstract void Shape(Sculpture work, Random random);
}
