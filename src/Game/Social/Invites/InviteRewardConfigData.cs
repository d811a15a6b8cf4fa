using System.Globalization;

namespace Hollyrest;

/// Remote config of invitations: their kinds by name, and which of them belongs to a place in the UI.
public sealed class InviteRewardConfigData
{
    Dictionary<string, object?> contextMapping = [];

    public Dictionary<string, InviteContextData> RewardContexts { get; private set; } = [];

    public void Set()
    {
        contextMapping = LocalStorage.ParseJsonDictionary(GameConstants.Configs.IncentivizedInvite.SocialInviteContextMappings);
        var reasons = LocalStorage.ParseJsonDictionary(GameConstants.Configs.IncentivizedInvite.SocialInviteRewardMappings);
        RewardContexts = reasons.Keys.ToDictionary(static name => name, name => new InviteContextData(reasons.GetDict(name)));
    }

    public string? GetRewardContextKey(string uiContext) => contextMapping.GetString(uiContext, null) ?? contextMapping.GetString("default", null);

    /// The kind of invitation for a place in the UI; null if the config has none.
    public InviteContextData? GetRewardContext(string uiContext) => RewardContexts.GetValueOrDefault(GetRewardContextKey(uiContext) ?? "");

    public string GetLinkString(string? rewardContext) =>
        RewardContexts.GetValueOrDefault(rewardContext ?? "")?.LinkMessage is { Length: > 0 } message
            ? Loc.Get(message, message)
            : StringConstants.Sharing.ComePlayWithMe;

    /// Path of the image for an invitation; empty if there is none.
    public string GetShareImagePath(string? rewardContext, string? shareImageKey) =>
        int.TryParse(RewardContexts.GetValueOrDefault(rewardContext ?? "")?.GetShareImage(shareImageKey), CultureInfo.InvariantCulture, out int id)
            ? AssetManager.GetPath(id) ?? ""
            : "";
}
