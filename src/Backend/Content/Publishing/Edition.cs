using System.Reflection;
using System.Security.Cryptography;

namespace Hollyrest.Backend.Content;

/// Names the content after the code that makes it: when that changes, players get everything anew.
static class Edition
{
    static readonly Assembly[] makers = [typeof(Edition).Assembly, typeof(Stage.Bundle).Assembly, typeof(SharedModel.GameText).Assembly];

    public static string Name { get; } = Convert.ToHexStringLower(SHA256.HashData([.. makers.SelectMany(static maker => maker.ManifestModule.ModuleVersionId.ToByteArray())]))[..10];
}
