namespace Kinloft.Common;

/// Signs records, covering the properties that the signature attributes mark. Neither the game nor its local server registers an implementation.
public interface ISigningService
{
    void Sign(object value, Type type);
    bool Validate<T>(T source);
}

/// The base of configuration records from which client actions are made.
public class ClientActionConfigDto;

/// Changes a configuration record just before it is serialised.
public interface IClientActionConfigSerializationPreprocessor
{
    void PreprocessClientActionConfig(ClientActionConfigDto config, Type configType, KinloftProtobufSerializationContext serializationContext);
}

public class SigningClientActionConfigSerializationPreprocessor : IClientActionConfigSerializationPreprocessor
{
    public void PreprocessClientActionConfig(ClientActionConfigDto config, Type configType, KinloftProtobufSerializationContext serializationContext) =>
        CommonServiceFactory.GetServiceIfExists<ISigningService>()?.Sign(config, configType);
}
