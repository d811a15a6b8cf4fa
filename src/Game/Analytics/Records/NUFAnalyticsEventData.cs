using System.Reflection;

namespace Hollyrest;

/// Analytics record of the player's progress in the tutorial. One instance is reused for all events, and tutorial flows may change its fields.
public sealed class NUFAnalyticsEventData
{
    public DateTime? StartTime { get; set; }
    public string TutorialVersion { get; set; } = "1";
    public string TutorialName { get; set; } = "";
    public int Step { get; set; }
    public string StepName { get; set; } = "";
    /// In seconds.
    public long Duration { get; set; }
    public bool Skipped { get; set; }
    public bool IsOptional { get; set; }
    public bool IsBranching { get; set; }
    public bool FteComplete { get; set; }
    public bool AlreadyCompleted { get; set; }

    // ---- optional fields, which are reset after each event ----

    public bool? Expired { get; set; }
    public int? InvalidAttempts { get; set; }
    public string? ValueSelected { get; set; }
    public string? TutorialType { get; set; }
    public int? StepOrder { get; set; }
    public string? TutorialId { get; set; }
    public string? StepId { get; set; }
    public bool? IsFirstStep { get; set; }
    public bool? IsLastStep { get; set; }
    public int? SubStep { get; set; }
    public string? SubStepName { get; set; }
    public string? TutorialModule { get; set; }

    static readonly PropertyInfo[] changeableProperties = [.. typeof(NUFAnalyticsEventData).GetProperties().Where(static one => one.Name != nameof(StartTime))];

    static string NameOf(PropertyInfo field) => char.ToLowerInvariant(field.Name[0]) + field.Name[1..];

    /// Sets fields by their names in camel case. Unknown names and values of another type are ignored.
    public void ApplyParameterChanges(IReadOnlyDictionary<string, object?> values)
    {
        foreach (var field in changeableProperties)
        {
            if (!values.TryGetValue(NameOf(field), out object? value) || value is null) continue;
            var type = Nullable.GetUnderlyingType(field.PropertyType) ?? field.PropertyType;
            if (type.IsInstanceOfType(value)) field.SetValue(this, value);
        }
    }

    public void ResetOptionalVariables()
    {
        (Expired, IsFirstStep, IsLastStep) = (null, null, null);
        (InvalidAttempts, StepOrder, SubStep) = (null, null, null);
        (ValueSelected, TutorialType, TutorialId, StepId, SubStepName, TutorialModule) = (null, null, null, null, null, null);
    }

    public override string ToString() => $"{{{string.Join(',', changeableProperties.Select(field => $"{NameOf(field)}:{field.GetValue(this)}"))}}}";
}
