namespace Kinloft.Common;

/// Result of a validation. Errors make it invalid, warnings don't.
public class ValidationResult
{
    public static ValidationResult Success => new();

    public bool IsValid { get; set; } = true;
    public bool HasMessages { get; set; }
    public List<string?> Messages { get; set; } = [];
    public List<string?> Warnings { get; set; } = [];

    public static ValidationResult WithError(string? error) => new ValidationResult().AddError(error);

    public ValidationResult AddError(string? message)
    {
        Messages.Add(message);
        IsValid = false;
        HasMessages = true;
        return this;
    }

    public ValidationResult AddError(Error error) => AddError(error.Message);

    public ValidationResult AddWarning(string? message)
    {
        Warnings.Add(message);
        HasMessages = true;
        return this;
    }

    public string ErrorsAsString() => string.Concat(Messages.Select(message => message + "\n"));

    public string WarningsAsString() => string.Concat(Warnings.Select(message => message + "\n"));

    public string AllMessagesAsString(string separator) => string.Concat(
        Messages.Select(message => $"Error: {message}{separator}")
            .Concat(Warnings.Select(message => $"Warning: {message}{separator}")));

    public void Merge(ValidationResult? other, string? prefix = null)
    {
        foreach (var message in other?.Messages ?? []) AddError(prefix is null ? message : $"{prefix} {message}");
        foreach (var message in other?.Warnings ?? []) AddWarning(message);
    }
}
