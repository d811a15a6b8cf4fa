using System.Text.Json;

namespace Aldervane.RemoteConfig;

/// Takes a package's settings out of what the publisher has set. What isn't in there has its usual value.
public interface IRemoteConfigProcessor
{
    void ProcessRemoteConfig(JsonElement document);

    /// Where the settings stand that end with this document, unless it names them again. All others stay.
    IEnumerable<string[]> Passing(JsonElement newDocument) => [];
}
