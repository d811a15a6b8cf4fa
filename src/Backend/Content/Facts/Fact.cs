namespace Hollyrest.Backend.Content;

/// Base of everything that the game knows by an id. Players own things by these ids, so none may be reused.
public abstract record Fact(int Id)
{
    public abstract Words Name { get; }

    /// Period in which this is available. A missing date means that there is no limit on that side.
    public virtual DateTime? Start => null;
    public virtual DateTime? End => null;
}
