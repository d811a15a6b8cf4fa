namespace Kinloft.Common;

/// For what needs no checks of its own.
public static class ValidationUtil
{
    public static ValidationResult Validate(object? instance) => ValidationResult.Success;
}
