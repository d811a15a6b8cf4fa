namespace Kinloft.Common;

static class LobbyMetadata
{
    public static Dictionary<string, object?>? Read(string? json) =>
        string.IsNullOrEmpty(json) ? null : CommonServiceFactory.GetService<IJsonSerializer>().DeserializeMetadata(json);
}
