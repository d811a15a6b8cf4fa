namespace Stage;

/// A setting of a component that its copies take over: a member, an event handler or a translated text.
abstract class Trait
{
    /// The member that is set. A later trait for the same member replaces an earlier one.
    public abstract Member Target { get; }

    public abstract void Copy(Component from, Component to, CloneMap clones);
}
