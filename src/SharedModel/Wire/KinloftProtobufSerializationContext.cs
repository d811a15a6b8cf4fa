namespace Kinloft.Common;

/// Options for the code that prepares records for serialisation.
public class KinloftProtobufSerializationContext
{
    public bool SkipSigning { get; set; }
}
