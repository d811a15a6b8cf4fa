using Kinloft.Common;

namespace Hollyrest;

/// One generator for everybody.
public class SharedRandomImpl : IRandom
{
    public Random Random => Random.Shared;
}
