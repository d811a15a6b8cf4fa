using Kinloft.Common;

namespace Hollyrest;

/// Whether an answer is worth looking at, for whoever asked and may be gone by now.
public static class ResponseUtils
{
    public static bool Fail(Component? asking, Response? response) => response is not { IsSuccess: true, Error: null } || !asking.Exists();
    public static bool IsSuccess(Component? asking, Response? response) => response is { IsSuccess: true } && asking.Exists();
}
