namespace Stage;

/// Something about a component that its copies have too.
abstract class Trait
{
    /// What it is about; what is set later takes the place of what was set before.
    public abstract Member Target { get; }

    public abstract void Copy(Component from, Component to, Twins twins);
}
