namespace Kinloft.Common;

public interface IValidatable
{
    ValidationResult IsValid();
}

/// Checks others.
public interface IValidator
{
    ValidationResult Validate(object instance);
}

/// Says whether it can be published as it is.
public interface IPublishValidator
{
    ValidationResult ValidatePublish();
}

/// Says whether it can be taken back.
public interface IUnPublishValidator
{
    ValidationResult ValidateUnPublish();
}
