namespace Kinloft.Common;

/// What those are told who prepare a record for the wire.
public class KinloftProtobufSerializationContext
{
    public bool SkipSigning { get; set; }
}
