namespace Hollyrest;

/// Two players who collect for the same event.
public sealed class CoopTeamData
{
    const string FileName = "CoopTeamData";

    public string Id { get; set; } = "";
    public ProfileData? Partner { get; set; }

    /// What the partner has added since the event began.
    public int PartnerProgress { get; set; }

    string KeyFeed => $"LastProgressFeed_{Id}";

    /// As much of it as the feed has told of. A new team has nothing to tell.
    public int LastPartnerProgressFeed => LocalStorage.GetFlag(FileName, KeyFeed, PartnerProgress);

    public void SaveLastProgressFeed() => LocalStorage.SaveFlag(FileName, KeyFeed, PartnerProgress);
}
