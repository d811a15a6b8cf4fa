namespace Hollyrest;

/// Template component beside a button: overrides the analytics data of the purchase or reward that follows a tap. Fields that aren't set keep the values that
/// GTITracker derives.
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
