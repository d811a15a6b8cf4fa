using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Count and colour of a badge: a red number of new things, or a calmer number once the player has seen them. A subclass can add up several badges.
public abstract class AdditiveBadge
{
    public abstract int Count { get; }
    public abstract bool IsSeen { get; }
    public virtual int SeenCount => Count;
    public virtual Color SeenColor => Colors.Azure;
    protected virtual string SeenStyle => "badgeBlue";

    /// Distance between the tab's label and the badge; 0 leaves the badge where the tab has it.
    public virtual float DistanceToLabel => 0;

    public string Style => IsSeen ? SeenStyle : "badgeRed";
    public (int Count, Color Color) Shown => IsSeen ? (SeenCount, SeenColor) : (Count, Colors.NotificationRed);
}
