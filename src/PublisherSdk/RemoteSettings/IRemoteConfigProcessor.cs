using System.Text.Json;

namespace Aldervane.RemoteConfig;

/// Reads a package's settings from the publisher's remote document. Settings that are missing there get their default values.
public interface IRemoteConfigProcessor
{
    void ProcessRemoteConfig(JsonElement document);

    /// Paths of stored settings that expire when this document arrives. All other settings are kept until a document replaces them.
    IEnumerable<string[]> Passing(JsonElement newDocument) => [];
}
