namespace Hollyrest.Backend.Content;

/// Something that the game knows by its number. Players own things by it, so no number is ever given again.
public abstract record Fact(int Id)
{
    public abstract Words Name { get; }

    /// Without these, it is always there.
    public virtual DateTime? Start => null;
    public virtual DateTime? End => null;

    /// Whether the game may show it.
    public virtual bool IsPublished => true;
}
