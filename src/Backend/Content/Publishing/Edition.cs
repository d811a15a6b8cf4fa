using System.Reflection;
using System.Security.Cryptography;

namespace Hollyrest.Backend.Content;

/// Names the content after the code that makes it: when that changes, players get everything anew.
/// Whoever changes nothing that is published gives it a name in EDITION, and what was made once serves every build.
static class Edition
{
    static readonly Assembly[] makers = [typeof(Edition).Assembly, typeof(Stage.Bundle).Assembly, typeof(SharedModel.GameText).Assembly];

    public static string Name { get; } = Environment.GetEnvironmentVariable("EDITION") is { Length: > 0 } given ? given
        : Convert.ToHexStringLower(SHA256.HashData([.. makers.SelectMany(static maker => maker.ManifestModule.ModuleVersionId.ToByteArray())]))[..10];
}
