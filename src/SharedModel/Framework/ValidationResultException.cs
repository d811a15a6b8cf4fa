namespace Kinloft.Common;

public class ValidationResultException(ValidationResult? validationResult) : Exception(validationResult?.ErrorsAsString() ?? "")
{
    public ValidationResult? ValidationResult => validationResult;
}
