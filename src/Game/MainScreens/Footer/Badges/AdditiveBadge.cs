using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Counts what waits, and once the player has seen that, something calmer. Several can be added up.
public abstract class AdditiveBadge
{
    public abstract int Count { get; }
    public abstract bool IsSeen { get; }
    public virtual int SeenCount => Count;
    public virtual Color SeenColor => Colors.Azure;
    protected virtual string SeenStyle => "badgeBlue";

    /// Without one, it keeps its place on the tab.
    public virtual float DistanceToLabel => 0;

    public string Style => IsSeen ? SeenStyle : "badgeRed";
    public (int Count, Color Color) Shown => IsSeen ? (SeenCount, SeenColor) : (Count, Colors.NotificationRed);
}
