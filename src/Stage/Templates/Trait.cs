namespace Stage;

/// Something about a component that its copies have too.
abstract class Trait
{
    public abstract void Copy(Component from, Component to, Twins twins);
}
