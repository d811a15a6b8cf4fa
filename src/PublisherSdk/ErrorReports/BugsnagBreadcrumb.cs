using Corrowin.ErrorReporter.Api.Package;

namespace Corrowin.Bugsnag.Api.Public;

/// A breadcrumb for the error reports. Type is the name of a <see cref="BreadcrumbType"/> in any case, such as "User" for the player's actions or "State" for
/// the game's.
public sealed record BugsnagBreadcrumb(string Message, string Type, IReadOnlyDictionary<string, object?>? Metadata = null) : IBreadcrumb;
