using Corrowin.ErrorReporter.Api.Package;

namespace Corrowin.Bugsnag.Api.Public;

/// Its type may be written in any case: "User" for what the player does, "State" for what the game does.
public sealed record BugsnagBreadcrumb(string Message, string Type, IReadOnlyDictionary<string, object?>? Metadata = null) : IBreadcrumb;
