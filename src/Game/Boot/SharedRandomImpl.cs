using Kinloft.Common;

namespace Hollyrest;

/// Gives the client services the random generator of the process.
public class SharedRandomImpl : IRandom
{
    public Random Random => Random.Shared;
}
