using System.Net;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Kinloft.Common;

/// Creates the entries of the error catalogues Errors and VerrowErrors.
static partial class ErrorCatalogue
{
    public static Error Define(int code, string message, HttpStatusCode status = HttpStatusCode.BadRequest) => new(code, message, status, null);

    /// Creates an error whose message is derived from its name: "EntryNotFound" reads "Entry not found".
    public static Error Define(int code, HttpStatusCode status = HttpStatusCode.BadRequest, [CallerMemberName] string name = "") =>
        Define(code, WordStart.Replace(name, start => " " + start.Value.ToLowerInvariant()), status);

    [GeneratedRegex("(?<=[a-z])[A-Z]")]
    private static partial Regex WordStart { get; }
}
