using Kinloft.Common;

namespace Hollyrest.Boot;

/// One generator for everybody.
public class SharedRandomImpl : IRandom
{
    public Random Random => Random.Shared;
}
