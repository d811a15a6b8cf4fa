using ProtoBuf;

namespace Kinloft.Common;

/// The base of every request body.
[ProtoContract]
public class Request : IValidatable
{
    public virtual ValidationResult IsValid() => ValidationResult.Success;
}
