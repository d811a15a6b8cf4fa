using System.Net;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Kinloft.Common;

/// Writes down the rows of the error catalogues.
static partial class ErrorCatalogue
{
    public static Error Define(int code, string message, HttpStatusCode status = HttpStatusCode.BadRequest) => new(code, message, status, null);

    /// An error whose name says it all: "EntryNotFound" reads "Entry not found".
    public static Error Define(int code, HttpStatusCode status = HttpStatusCode.BadRequest, [CallerMemberName] string name = "") =>
        Define(code, WordStart.Replace(name, start => " " + start.Value.ToLowerInvariant()), status);

    [GeneratedRegex("(?<=[a-z])[A-Z]")]
    private static partial Regex WordStart { get; }
}
