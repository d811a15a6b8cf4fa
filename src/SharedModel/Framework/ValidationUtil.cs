namespace Kinloft.Common;

/// Validation that always succeeds, for objects without rules of their own.
public static class ValidationUtil
{
    public static ValidationResult Validate(object? instance) => ValidationResult.Success;
}
