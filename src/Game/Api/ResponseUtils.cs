using Kinloft.Common;

namespace Hollyrest;

/// Checks a response, and that the component that asked for it still exists.
public static class ResponseUtils
{
    public static bool Fail(Component? asking, Response? response) => response is not { IsSuccess: true, Error: null } || !asking.Exists();
    public static bool IsSuccess(Component? asking, Response? response) => response is { IsSuccess: true } && asking.Exists();
}
