using System.Text.Json;

namespace Aldervane.RemoteConfig;

/// Takes a package's settings out of the publisher's document. What isn't in it has its usual value.
public interface IRemoteConfigProcessor
{
    void ProcessRemoteConfig(JsonElement document);
}
