namespace Kinloft.Common;

public interface IValidatable
{
    ValidationResult IsValid();
}

public interface IValidator
{
    ValidationResult Validate(object instance);
}

public interface IPublishValidator
{
    ValidationResult ValidatePublish();
}

public interface IUnPublishValidator
{
    ValidationResult ValidateUnPublish();
}
