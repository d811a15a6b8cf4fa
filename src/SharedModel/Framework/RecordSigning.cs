namespace Kinloft.Common;

/// Signs what the signature attributes mark. Only servers register one.
public interface ISigningService
{
    void Sign(object value, Type type);
    bool Validate<T>(T source);
}

/// The base of configuration records from which client actions are made.
public class ClientActionConfigDto;

/// Has the last word on a configuration before it is written.
public interface IClientActionConfigSerializationPreprocessor
{
    void PreprocessClientActionConfig(ClientActionConfigDto config, Type configType, KinloftProtobufSerializationContext serializationContext);
}

public class SigningClientActionConfigSerializationPreprocessor : IClientActionConfigSerializationPreprocessor
{
    public void PreprocessClientActionConfig(ClientActionConfigDto config, Type configType, KinloftProtobufSerializationContext serializationContext) =>
        CommonServiceFactory.GetServiceIfExists<ISigningService>()?.Sign(config, configType);
}
