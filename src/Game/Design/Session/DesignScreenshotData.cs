namespace Hollyrest;

/// A picture of a garden that a player shares.
public sealed class DesignScreenshotData
{
    public string? ImageKey { get; set; }
    public string? VideoKey { get; set; }

    /// 0 while nobody may know it yet.
    public float Score { get; set; }
    public int UserId { get; set; }
}
