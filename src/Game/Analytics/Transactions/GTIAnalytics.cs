namespace Hollyrest;

/// Stands beside a button in a template, and says of what its tap pays or earns what the game can't know by itself. What is left out stays as the game sees it.
public class GTIAnalytics : Component
{
    public string? ReferenceType { get; set; }
    public string? ReferenceSubType { get; set; }
    public string? ReferenceSubType2 { get; set; }
    public string? ReferenceSubType3 { get; set; }
    public string? TransactionType { get; set; }
    public string? TransactionSubType { get; set; }
    public string? TransactionSubType2 { get; set; }

    public override void OnCreate()
    {
        if (Object.Get<Button>() is { } button) button.Pressing += () => EventManager.Invoke(AnalyticsEvent.OnGTIButtonPressed, this);
    }
}
