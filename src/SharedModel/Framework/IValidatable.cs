namespace Kinloft.Common;

public interface IValidatable
{
    ValidationResult IsValid();
}
