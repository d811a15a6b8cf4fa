using System.Reflection;
using System.Security.Cryptography;

namespace Hollyrest.Backend.Content;

/// Version of the generated content: a hash of the code that makes it, so that players get new content whenever that changes. While nobody works on the
/// content, a name in the environment variable EDITION saves generating it again for each build.
static class Edition
{
    static readonly Assembly[] contentAssemblies = [typeof(Edition).Assembly, typeof(Stage.Bundle).Assembly, typeof(SharedModel.GameText).Assembly];

    public static string Name { get; } = Environment.GetEnvironmentVariable("EDITION") is { Length: > 0 } given ? given
        : Convert.ToHexStringLower(
            SHA256.HashData([.. contentAssemblies.SelectMany(static maker => maker.ManifestModule.ModuleVersionId.ToByteArray())]))[..10];
}
